/*
 * Fills one level's sign from its LevelInfo and reports clicks on it by level id. The map widget
 * calls Load for every sign each time it opens, then selects one through SetSelect, since Load
 * leaves the sign unselected. While the map is open it calls SetShown every frame, which switches
 * the whole sign on or off by its place in the view.
 */
namespace Keepfall.Game;

/// <summary>The sign of a level on the map.</summary>
public sealed class CastleChallageLevelItem : Component
{
    /// <summary>The alpha of a sign whose level can't be played yet.</summary>
    const float Closed = .6f;

    const float PopFrom = .3f, PopTime = .5f, BreathTo = 1.06f, BreathTime = .8f;

    /// <summary>
    /// Load reads this by key, so a type without an entry would throw there.
    /// </summary>
    static readonly Dictionary<PVELevelType, string> typeNames = new()
    {
        [PVELevelType.Normal] = "普通", [PVELevelType.Elite] = "精英", [PVELevelType.Special] = "特殊", [PVELevelType.Boss] = "BOSS",
        [PVELevelType.Unlock] = "", [PVELevelType.Endless] = "无尽",
    };

    Particles? selectPS;

    /// <summary>Faces, badges and what is on them, by kind.</summary>
    public Sprite[] levelBGs = [], levelTypes = [], typeIcons = [];

    public Image bg = null!, typeImage = null!, typeIcon = null!;
    public Label typeText = null!, nameText = null!, endlessScore = null!, lockText = null!;
    public SceneObject starGroup = null!, lockPlate = null!;
    public SceneObject[] stars = [];
    public UiRect selectMask = null!;
    public CanvasGroup group = null!;
    public Button selectButton = null!;

    public event QelEvent<int>? Click;

    [RunTime] public int LevelId { get; private set; }

    public void Load(LevelInfo info)
    {
        LevelId = info.levelId;
        // An Unlock sign counts as closed even if its level is open: it is dimmed, shows the lock
        // and can't be clicked. Other closed levels are dimmed too but stay clickable.
        var (type, open) = (info.type, info.IsOpen && info.type != PVELevelType.Unlock);
        Object.Name = $"level{LevelId}";
        bg.Sprite = levelBGs[(int)type];
        bg.TakeSpriteSize();
        // Replaces the width just taken from the sprite, so it has to come after that call.
        Object.Rect.SetSizeDeltaX(type is PVELevelType.Boss or PVELevelType.Endless ? 173 : 123);
        typeImage.Object.Active = type != PVELevelType.Unlock;
        typeImage.Sprite = levelTypes[(int)type];
        typeIcon.Sprite = typeIcons[(int)type];
        typeText.Text = typeNames[type];
        nameText.Text = info.Name;
        group.Alpha = open ? 1 : Closed;
        selectButton.Interactable = type != PVELevelType.Unlock;
        lockPlate.Active = !open;
        lockText.Text = Language.Get(type == PVELevelType.Unlock ? LanguageValueType.pve选关界面未开启界面的提示文字 : LanguageValueType.pve选关界面未解锁界面的提示文字);
        endlessScore.Object.Active = open && type == PVELevelType.Endless;
        endlessScore.Text = $"最高得分 {ZUserData.instance?.CastleChallengeEndlessNumber.GetValueOrDefault(LevelId)}";
        starGroup.Active = open && type != PVELevelType.Endless;
        // With 2 stars, the objects at 0 and 1 show and the one at 2 is hidden.
        foreach (var (i, star) in stars.Index()) star.Active = i < info.Star;
        SetSelect(false);
    }

    /// <summary>Shows or hides the sign as the map scrolls. It pops into view.</summary>
    public void SetShown(bool on)
    {
        // Without this, the call of each frame would start the pop again.
        if (Object.Active == on) return;
        Object.Active = on;
        if (!on) return;
        Transform.StopTweens();
        Transform.LocalScale = new(PopFrom);
        Transform.Tween(Prop.Zoom, 1, PopTime).With(Ease.BackOut);
    }

    public void SetSelect(bool on)
    {
        // The breathing may stop at any size, so the scale is reset before the next one starts
        // from it.
        selectMask.StopTweens();
        selectMask.LocalScale = System.Numerics.Vector3.One;
        selectMask.Object.Active = on;
        if (on) selectMask.Tween(Prop.Zoom, BreathTo, BreathTime).With(Ease.CubicOut).Repeat(kind: LoopKind.Yoyo);
        // Made at the first selection, then kept and only switched on and off.
        if (on) selectPS ??= ZResTool.ShowEffect("UI_PVE_Checkpoint01", Object);
        selectPS?.Object.Active = on;
    }

    protected override void OnWake() => selectButton.AddListener(() => Click?.Invoke(LevelId), "Btn_SetOn");
}
