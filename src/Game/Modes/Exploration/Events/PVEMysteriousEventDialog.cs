using System.Collections;

namespace Keepfall.Game;

/// <summary>Announces the dice event: a band opens, the dealer slides in, his dice tumble across.</summary>
public sealed class PVEMysteriousEventDialog : DialogBase<PVEMysteriousEventDialog>
{
    static readonly WaitSeconds shown = new(1.6f);

    /// <param name="overAction">Runs when the show is over.</param>
    public static void OpenPVEMysteriousEventDialog(Action overAction) => Next()?.Show(overAction);

    void Show(Action overAction)
    {
        Load();
        StartRoutine(Play(overAction));
    }

    IEnumerator Play(Action overAction)
    {
        yield return shown;
        Close();
        overAction();
    }
}
