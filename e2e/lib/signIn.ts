import type { Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import { expect } from './fixtures';

// Signing in, from the first screen of the app.

export async function askForCode(page: Page, phone: string) {
  await page.getByRole('button', { name: '전화번호로 시작하기' }).click();
  await page.getByPlaceholder('전화번호를 입력해주세요').pressSequentially(phone);
  await page.getByRole('button', { name: '인증 문자 받기' }).click();
}

export async function confirmCode(page: Page, code = '') {
  await page.getByPlaceholder('인증 번호를 입력해주세요').pressSequentially(code);
  await page.getByRole('button', { name: '인증번호 확인' }).click();
}

export async function signIn(page: Page, service: Service, phone: string) {
  await askForCode(page, phone);
  await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeVisible();
  await confirmCode(page, service.code(Number(phone)));
}

export const phoneOf = (service: Service, userId: number) =>
  `0${Number(service.world.member(userId).info.mobile)}`;
