using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The hero on the map, with his level and what he has just lost or won.</summary>
public sealed class NewPveMapPlayer : Component
{
    const string WaitName = "NewPveMapPlayer.DiffTiLi";

    static readonly WaitSeconds shown = new(.5f);

    /// <summary>As large as a cell. It is where the hero is.</summary>
    public UiRect playerItem = null!;

    /// <summary>Holds the glow that shows when the hero can be improved.</summary>
    public SceneObject upGradeFxParent = null!;
    public HeroDisplayItem player = null!;

    public CanvasGroup fightResult = null!;
    public Label fightResultText = null!;

    /// <summary>Marks a cell that can't be reached.</summary>
    public UiRect cantPass = null!;

    public Label levelText = null!, progressText = null!;
    public UiRect staminaDiminishFlyItem = null!;
    public Label staminaDiminishFlyText = null!;

    public Image progressIma = null!;
    public Sprite canUp = null!, unUp = null!;

    /// <summary>What is in view.</summary>
    public UiRect viewRect = null!;

    Routine? _ShowCantPass;

    /// <summary>Raised each frame with the side on which the hero is out of view, and his place. See <see cref="TrasformTool.RectIn"/>.</summary>
    public event QelEvent<int, Vector3>? onPlayerPos;

    public void Load(PveMap map)
    {
        playerItem.SetSize(map.gridSize);
        player.Init(HeroDisplayItem.PlayedSkin);
        ShowGrade();
    }

    /// <summary>Shows the hero's grade, and how far it is to the next.</summary>
    public void ShowGrade()
    {
        var grade = Player.GetHeroGrade();
        levelText.Text = $"Lv.{grade}";
        ShowExperience(grade, Player.GetUserField(UserDataFieldType.英雄经验), GamePara.GetHeroUpGradeNeedExp(grade));
    }

    public GridPos GetPos() => PveMap.Instance!.GetGridPosPos(playerItem.AnchoredPosition);

    public void SetPos(GridPos pos) => SetAnchoredPos(PveMap.Instance!.GetAnchoredPos(pos));

    public void SetAnchoredPos(Vector2 anchoredPosition) => playerItem.AnchoredPosition = anchoredPosition;

    /// <summary>Plays the walk, facing where he goes; or lets him stand.</summary>
    /// <param name="way">Zero to stand.</param>
    public void Walk(GridPos way)
    {
        if (way.X != 0) player.Transform.LocalScale = player.Transform.LocalScale with { X = MathF.CopySign(player.Transform.LocalScale.Y, way.X) };
        player.Loop(way == default ? HeroSkeletonAnim.Idle : "Forward");
    }

    /// <summary>Lets lost stamina float up.</summary>
    public void DiffTiLi(int diffCount)
    {
        Ui.OpenWaitingMask(hiddenCycle: true, WaitName);
        staminaDiminishFlyItem.AnchoredPosition = default;
        staminaDiminishFlyText.Text = $"-{diffCount}";
        staminaDiminishFlyItem.Object.Active = true;
        staminaDiminishFlyItem.Tween(Prop.AnchoredY, 80, 1).WhenDone(() => staminaDiminishFlyItem.Object.Active = false)
            .WhenOver(static () => ZUITool.instance?.CloseWaitingMask(WaitName));
    }

    public void ShowFightResult(string msg)
    {
        fightResult.StopTweens();
        fightResultText.Text = msg;
        fightResult.Alpha = 1;
        fightResult.Object.Active = true;
        fightResult.Tween(Prop.GroupAlpha, 0, 1).After(1).WhenDone(() => fightResult.Object.Active = false);
    }

    public Routine ShowCantPass(GridPos pos)
    {
        StopRoutine(_ShowCantPass);
        return _ShowCantPass = StartRoutine(Show());

        IEnumerator Show()
        {
            cantPass.AnchoredPosition = PveMap.Instance!.GetAnchoredPos(pos);
            cantPass.Object.Active = true;
            yield return shown;
            cantPass.Object.Active = false;
        }
    }

    protected override void OnWake()
    {
        foreach (var hidden in new[] { fightResult.Object, staminaDiminishFlyItem.Object, cantPass.Object }) hidden.Active = false;
    }

    protected override void OnFrame() => onPlayerPos?.Invoke(TrasformTool.RectIn(viewRect, playerItem), playerItem.Position);

    void ShowExperience(int grade, int has, int needs)
    {
        var (isHighest, isEnough) = (grade >= GamePara.heroMaxGrade, has >= needs);
        progressText.Text = isHighest ? "已满级" : isEnough ? "可升级" : $"{has}/{needs}";
        progressIma.FillAmount = isHighest || isEnough ? 1 : (float)has / needs;
        progressIma.Sprite = isEnough && has != 0 ? canUp : unUp;
        upGradeFxParent.Active = !isHighest && isEnough;
        if (upGradeFxParent.Active && upGradeFxParent.Children.IsEmpty) ZResTool.ShowEffect("UI_skill_Glow1", upGradeFxParent);
    }
}
