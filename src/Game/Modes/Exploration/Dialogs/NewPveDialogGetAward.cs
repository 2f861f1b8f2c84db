/*
 * Load shows the prizes and keeps their list; the OnClose handler from OnWake completes mainTask,
 * for which a caller can wait, and then passes the list to ShowPrizeTip.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Lists prizes, which fly to their counters when it closes.</summary>
public sealed class NewPveDialogGetAward : OnceDialog
{
    static readonly Color nameColor = "383838".HexStringToColor();

    public AwardTemp awardTemp = null!;
    public SceneObject awardParent = null!;

    List<Prize> _prizes = [];

    /// <summary>Completes when the dialog closes.</summary>
    public QelRequest mainTask { get; } = new(nameof(NewPveDialogGetAward));

    public void Load(List<Prize> prizes)
    {
        _prizes = prizes;
        foreach (var (tile, prize) in awardParent.Fill(awardTemp, prizes))
        {
            tile.Load(prize);
            tile.SetNameColor(nameColor);
        }
        FadeIn();
    }

    protected override void OnWake()
    {
        base.OnWake();
        OnClose += () =>
        {
            mainTask.Complate(0, null);
            // Without the map's widget nothing flies, but mainTask has completed already, so
            // whoever waits for it goes on.
            if (NewPveWidget.instance is not null) Ui.ShowPrizeTip(_prizes);
        };
    }
}
