using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Opens the largest dialog after it was closed, up to the quads of the frame in which it shows, against the time that one frame has.</summary>
sealed class OpenDialog : IComparison, IPictureOutput
{
    const double Frame = .016;

    MWFirstPanel? dialog;

    public double Limit => 1;

    public void Ours()
    {
        if (dialog is null) Begin();
        var output = Pictures.Output;
        Pictures.Output = this;
        ZUITool.instance!.ShowDialog(nameof(MWFirstPanel));
        World.RunFrame(Frame);
        if (MWFirstPanel.current != dialog) throw new InvalidOperationException("the dialog was made anew");
        dialog!.Close(-1, anim: false);
        Pictures.Output = output;
    }

    public void Theirs() => Cost.Spend(TimeSpan.FromSeconds(Frame));

    void IPictureOutput.Draw(Camera camera, QuadBuffer quads) { }

    void Begin()
    {
        World.Reset();
        ProjectContent.Open(static _ => { });
        ZUITool.Create();
        Scenes.Load("mainScene");
        World.RunFor(1);
        MainWidget.instance!.Close();
        ZUITool.instance!.ShowDialog(nameof(MWFirstPanel));
        dialog = MWFirstPanel.current!;
        dialog.Close(-1, anim: false);
    }
}
