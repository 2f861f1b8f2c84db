/*
 * Fills the two plates at the top of a duel, hands star counts to them and runs the emote panel.
 * FlyShowNum stores a count at once and leaves the flying star to the plate. OnWake binds both
 * emote buttons to one toggle, which builds the emotes when the grid is still empty and reuses
 * them afterwards.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The top bar of a duel: both players with their stars, and the emotes.</summary>
public sealed class GameStarControl : Component
{
    /// <summary>The sides of <see cref="shows"/>; left is the player's.</summary>
    public const int Left = 0, Right = 1;

    /// <summary>
    /// Flips at the click, so it is already false while the panel is still shrinking.
    /// </summary>
    bool _currentShowExpression;

    public PlayerPlate[] shows = [];
    public Template expressionItemTemplate = null!;
    public Button expressionButton = null!;

    /// <summary>Lies under the open panel and closes it.</summary>
    public Button expressionBgButton = null!;

    public GridLayout expressionLayoutGroup = null!;
    public UiRect expressionPanel = null!;

    /// <summary>The stars that each side has taken.</summary>
    [RunTime] public int leftStar, rightStar;

    public void Load(List<NFRole> roles)
    {
        expressionButton.Object.Active = !GameWidget.IsSpectating;
        // Each role other than GameWidget.Hero goes to the right plate; with several of them the
        // last one stays.
        foreach (var role in roles) shows[role == GameWidget.Hero ? Left : Right].Load(role);
    }

    public void HidePlayers()
    {
        foreach (var side in shows) side.Object.Active = false;
    }

    /// <param name="role">The hero who lost the star.</param>
    /// <param name="index">The side that gains it; all but <see cref="Right"/> is the left one.</param>
    public void FlyShowNum(NFRole role, int index, int starNumber)
    {
        if (index == Right) rightStar = starNumber;
        else leftStar = starNumber;
        var side = shows[index == Right ? Right : Left];
        if (side.Running) side.StartRoutine(side.FlyTask(role, starNumber));
    }

    public void OnClickExpressionButton()
    {
        ZSoundTool.PlaySound("Btn_SetOn");
        expressionBgButton.Object.Active = _currentShowExpression = !_currentShowExpression;
        if (!_currentShowExpression)
        {
            // Ends an opening that is still in progress, so that it doesn't work against the
            // shrinking.
            expressionPanel.StopTweens();
            expressionPanel.Tween(Prop.Scale, Vector3.Zero, .1f).WhenDone(() => expressionPanel.Object.Active = false);
            return;
        }
        expressionPanel.Object.Active = true;
        expressionPanel.ScaleFrom(0, .3f);
        var grid = expressionLayoutGroup.Object;
        if (grid.ChildCount == 0) CreateExpressions(grid);
        // The emotes pop up one after another: the first at once, the fifth (i = 4) after .1
        // seconds.
        for (var i = 0; i < grid.ChildCount; i++) grid.Child(i).Transform.ScaleFrom(0, .5f).With(Ease.BounceOut).After(i * .025f);
    }

    protected override void OnWake()
    {
        expressionButton.Clicked += OnClickExpressionButton;
        expressionBgButton.Clicked += OnClickExpressionButton;
    }

    void CreateExpressions(SceneObject grid)
    {
        // Only a list of exactly four numbers counts: "90,80,10,5" gives cells of 90 by 80 with
        // gaps of 10 and 5. Otherwise the grid keeps its layout.
        if (ZMethodTool.Split(GamePara.gameConfig.GetVal("expressionGroup", "")!, ',', 0f) is [var width, var height, var gapX, var gapY])
        {
            expressionLayoutGroup.CellSize = new(width, height);
            expressionLayoutGroup.Spacing = new(gapX, gapY);
        }
        var hero = GameWidget.Hero!.templateId.ToInt();
        foreach (var row in GamePara.tempExpressions.Values)
        {
            var owner = row.GetVal("roleid", 0);
            // A roleid of 0, or a missing one, offers the emote to all heroes.
            if (owner != 0 && owner != hero) continue;
            var item = expressionItemTemplate.Create(grid).Get<InnerFightExpression>()!;
            item.Get<HotKey>()!.BindNumber(grid.ChildCount);
            item.Load(row);
            item.OnClickAction += () =>
            {
                ZSoundTool.PlaySound("ChuZhan");
                // The call is a toggle: without this test, an emote triggered while the panel is
                // closed would open it.
                if (_currentShowExpression) OnClickExpressionButton();
            };
        }
    }
}
