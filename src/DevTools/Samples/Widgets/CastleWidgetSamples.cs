/*
 * Loads two recommendations, one of them selected, and wires the page's buttons once the tables
 * are loaded. The unlock button opens a dialog, and the ZButtons switch between two states
 * independently of one another.
 */
namespace Keepfall.Game;

/// <summary>Fills the studio's page of small castle widgets.</summary>
public sealed class CastleWidgetSamples : Component
{
    const int Archer = 100005, Card = 20055;

    public RecommendItem hero = null!, card = null!;
    public Button unlock = null!;

    protected override void OnStart()
    {
        OwnTables.Load();
        hero.Load(new() { ["id"] = Archer, ["add"] = .15f });
        hero.Selected();
        card.Load(new() { ["id"] = Card, ["add"] = .5f });
        // The manager is looked up at the click, so it need not exist when the page starts.
        unlock.AddListener(static () => ZUITool.instance?.Open<UnlockCastle>()?.Open());
        foreach (var button in Object.FindAllBelow<ZButton>())
        {
            // Sets a known state, so the first click selects.
            button.SetStatus(ZButton.Status.UnSelected);
            button.OnClick += static clicked =>
                clicked.SetStatus(clicked.status == ZButton.Status.Selected ? ZButton.Status.UnSelected : ZButton.Status.Selected);
        }
    }
}
