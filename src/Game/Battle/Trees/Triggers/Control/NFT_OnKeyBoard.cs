/*
 * Polls the key in a routine on the current fight instead of subscribing to an event; Unlisten
 * stops the routine that Listen stored.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A key is released.</summary>
public sealed class NFT_OnKeyBoard : SourceTrigger<NFFight>
{
    [NFParam] public Key keyCode;

    /// <summary>Fires only while a shift key is held.</summary>
    [NFParam] public bool useShift;

    Routine? checks;

    protected override NFFight? FindSource() => NFFight.current;

    protected override void Listen(NFFight source) => checks = source.StartRoutine(CheckKeyBoardTask());

    protected override void Unlisten(NFFight source) => checks!.Stop();

    IEnumerator CheckKeyBoardTask()
    {
        while (true)
        {
            // Gives control back before each poll; without it the endless loop would never return.
            yield return null;
            // Shift is tested at the moment the key goes up, so letting go of shift first doesn't
            // count.
            if (Keys.WentUp(keyCode) && (!useShift || Keys.IsDown(Key.LeftShift) || Keys.IsDown(Key.RightShift))) Check(true);
        }
    }
}
