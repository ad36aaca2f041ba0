/*
 * Triggers toasts with different options, then offers a button for each key in the toast table.
 * New entries in that table appear here without a change. The first section's title doubles as a
 * readout for the toast's own button.
 */
import { useState } from 'react';
import { type ToastKey, type ToastOptions, useToast } from '@/ui/toast/ToastMessage';
import { toasts } from '@/ui/toast/toasts';
import { Action, Page, Sample } from '../Page';

/**
 * Passed to every toast in the full list, whichever of the values its text uses.
 */
const values = { nickname: '산들바람', location: '서울 마포구 연남동', days: 3 };

export function ToastPage() {
  const toast = useToast();
  const [said, setSaid] = useState('단추를 누르지 않음');
  const show = (key: ToastKey, data?: ToastOptions['data']) => toast.show(key, { data });
  // Pressing it changes the section title, which proves that the handler ran.
  const button = { text: '보러 가기', handlePressBtn: () => setSaid('단추를 누름') };
  return (
    <Page>
      <Sample title={said}>
        <Action title="짧은 글" onPress={() => show('errorFailed')} />
        <Action
          title="표시와 지역"
          onPress={() => show('productUploadComplete', { ...values, icon: 'check' })}
        />
        <Action title="단추" onPress={() => show('addedFavorite', { icon: 'check', button })} />
        <Action title="거절" onPress={() => show('deactivateAfterSignupBlock')} />
        <Action title="아래 막대 위" onPress={() => show('deletedPost', { bottomOffset: 104 })} />
        <Action title="바닥에" onPress={() => show('deletedPost', { bottomOffset: 0 })} />
      </Sample>
      <Sample title="모든 글">
        {(Object.keys(toasts) as ToastKey[]).map((key) => (
          <Action key={key} title={key} onPress={() => show(key, values)} />
        ))}
      </Sample>
    </Page>
  );
}
