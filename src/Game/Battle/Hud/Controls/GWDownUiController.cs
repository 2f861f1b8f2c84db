using System.Numerics;
using static Keepfall.Game.GamePara;

namespace Keepfall.Game;

/// <summary>The lower part of the fight screen: move pad, skill buttons, ultimate skill and energy.</summary>
public sealed class GWDownUiController : Component
{
    /// <summary>No direction has been sent to the player's control yet.</summary>
    const int NoStatus = -2;

    /// <summary>The pad's alpha while it is off or hides the hero, and how fast it fades, in alpha a second.</summary>
    const float FaintPad = .3f, PadFadeSpeed = 4;

    /// <summary>Canvas units from the pad's middle to the heart of a hero behind it.</summary>
    const float HiddenByPad = 120;

    GameWidget? hud;
    int _recordStatus = NoStatus;
    bool couldWalk;

    /// <summary>By slot.</summary>
    public readonly Dictionary<int, SkillItem> SkillItems = [];

    public Template skillTemp = null!;
    public NewControl moveController = null!;
    public SkillUnique skillUnique = null!;
    public GWEnergyController energyController = null!;

    /// <summary>The mark of double energy.</summary>
    public SceneObject doubleObject = null!;

    public SceneObject allSkills = null!, skillTempParent = null!, generalSkillParent = null!;

    /// <summary>A skill that is dragged back to here isn't cast. Its button is for Esc.</summary>
    public Button cancelSkillArea = null!;

    public void Init(GameWidget screen)
    {
        if (hud is not null) return;
        hud = screen;
        var plays = GameWidget.FightType != FIGHT_TYPE_TESTING && !GameWidget.IsSpectating;
        allSkills.Active = moveController.Object.Active = plays;
        // Who watches still sees how near the ultimate skill is.
        skillUnique.Object.Active = GameWidget.FightType != FIGHT_TYPE_TESTING;
        if (plays) skillUnique.OnClick += GameWidget.SkillUniqueClick;
        cancelSkillArea.Clicked += () => screen.currentDragSkill?.Abort();
    }

    public void LoadSkill()
    {
        skillUnique.Load(GameWidget.Hero!.bigSkillId);
        var count = Math.Max(1, gameConfig.GetVal("formationSkillCount", 0));
        for (var slot = 1; slot < count; slot++) _GetSkillItem(slot).Load(slot, number: slot);
        _GetSkillItem(SkillItem.GeneralSlot).Load(SkillItem.GeneralSlot, number: count);
    }

    /// <summary>The buttons of the slots from 1 to <paramref name="count"/>.</summary>
    public List<SkillItem> GetSkillItemList(int count) => [.. Enumerable.Range(1, count).Where(SkillItems.ContainsKey).Select(slot => SkillItems[slot])];

    public SkillItem? GetGeneralSkillItem() => SkillItems.GetValueOrDefault(SkillItem.GeneralSlot);

    /// <summary>Works whether the area is shown or not.</summary>
    public bool IsInCancelArea(Vector2 screenPoint) => ZUITool.instance!.uiCamera.IsOver(cancelSkillArea.Object.Rect, screenPoint);

    /// <param name="judge">Does nothing when the area is already in that state.</param>
    public void SetCancelSkillAreaShow(bool show, SkillItem item, bool judge)
    {
        if (judge && cancelSkillArea.Object.Active == show) return;
        cancelSkillArea.Object.Active = show;
        Highlight(item, show, glow: false);
    }

    /// <summary>Raises one button and dims the others, or undoes that.</summary>
    public void Highlight(SkillItem item, bool on, bool glow)
    {
        item.UIChange01(on, glow);
        foreach (var button in SkillItems.Values) button.ChangeUIAlpha(on && button != item);
    }

    public void OnAngryChange(float value) => skillUnique.SetSkillEnergy(value, needAnger);

    public void OnEnergyChange(float value, float max) => energyController.OnEnergyChange(value, max, SkillItems);

    public void HideBigSkillUI() => skillUnique.Object.Active = false;

    public void ShowDouble(bool show)
    {
        if (GameWidget.FightType != FIGHT_TYPE_NOVICE_FIRST) doubleObject.Active = show;
    }

    public void SetDoubleEnergyEffect(bool show)
    {
        if (show) energyController.doubleEnergyEff.Play();
        else energyController.doubleEnergyEff.Stop();
    }

    public void StopAllSkillItem()
    {
        foreach (var button in SkillItems.Values) button.StopSkillItem();
        skillUnique.StopUse();
    }

    public void SetLockSkill(bool isLock, int slot) => SkillItems.GetValueOrDefault(slot)?.LockSkill(isLock);

    public void SetMoveControl(bool on)
    {
        moveController.Enabled = on;
        _recordStatus = NoStatus;
    }

    /// <summary>Hands the pad's state to the player's control.</summary>
    public void UpdateMoveControllerStatus(bool isFly)
    {
        var control = NFController.current!;
        if (isFly)
        {
            // The pad at rest would stop a hero that the computer flies.
            if (control.role is not { isAI: true }) control.Fly(moveController.currentValue);
            control.keyVector = moveController.currentValue;
            _recordStatus = NoStatus;
            return;
        }
        // After a stun or the like the order is given again, because the hero missed what the pad did meanwhile.
        var canWalk = control.CanWalk;
        if (moveController.status != _recordStatus || canWalk && !couldWalk)
        {
            _recordStatus = moveController.status;
            control.Move(_recordStatus);
        }
        couldWalk = canWalk;
        if (moveController.jump == 1) control.Jump();
        control.keyVector = new(_recordStatus, moveController.jump);
    }

    /// <summary>Drives the pad from the movement keys while the pointer isn't holding it.</summary>
    public void UpdateMoveControllerStatusInEditor(bool isFly)
    {
        if (moveController is not { Running: true, isControl: false }) return;
        var x = Held(Key.A, Key.Left) ? -1 : Held(Key.D, Key.Right) ? 1 : 0;
        var y = Held(Key.W, Key.Up) || Held(Key.Space, Key.Space) ? 1 : isFly && Held(Key.S, Key.Down) ? -1 : 0;
        moveController.PushByKeys(x, y);

        static bool Held(Key key, Key other) => TextInput.User is null && (Keys.IsDown(key) || Keys.IsDown(other));
    }

    protected override void OnLateFrame()
    {
        var pad = moveController.Get<CanvasGroup>()!;
        var alpha = moveController.Enabled && !IsHeroBehindPad() ? 1 : FaintPad;
        if (pad.Alpha != alpha) pad.Alpha += Math.Clamp(alpha - pad.Alpha, -PadFadeSpeed * Time.Delta, PadFadeSpeed * Time.Delta);
    }

    SkillItem _GetSkillItem(int slot)
    {
        if (SkillItems.TryGetValue(slot, out var button)) return button;
        var isOrdinary = slot != SkillItem.GeneralSlot;
        button = skillTemp.Create(isOrdinary ? skillTempParent : generalSkillParent).Get<SkillItem>()!;
        button.Object.Name = $"skill{slot}";
        hud!.Bind(button);
        if (isOrdinary) button.openSelcetMargeDialog += hud.OpenSelectSkillsDialog;
        return SkillItems[slot] = button;
    }

    bool IsHeroBehindPad() =>
        GameWidget.Hero.Live()?.heart is { } heart && Camera.Main is { } view && ZUITool.instance is { } ui
        && ui.uiCamera.ScreenToLocal(moveController.Object.Rect, view.WorldToScreen(heart.Position), out var place) && place.Length() < HiddenByPad;
}
