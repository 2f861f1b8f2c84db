namespace Keepfall.Game.Tests;

/// <summary>A dialog of no feature.</summary>
public sealed class SampleDialog : DialogBase<SampleDialog>
{
    public static SampleDialog? Open()
    {
        var dialog = Next();
        dialog?.Load();
        return dialog;
    }
}
