using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A special card: a skill that the hero on the balcony casts, a few times a level.</summary>
public sealed class CastleCoreSkill : FightCard
{
    /// <summary>Tells the skill's trees where the player has aimed.</summary>
    const string Aim = "生成位置";

    /// <summary>The field in which skills can be aimed.</summary>
    static readonly Vector3 low = new(-13, -4.8f, 0), high = new(16, 7.4f, 0);

    public Image iconImage = null!;

    /// <summary>Covers what is left of the cool-down.</summary>
    public Image cdMaskImage = null!;

    public Label countText = null!;
    public Image countImage = null!;

    /// <summary>Shows while the card is chosen.</summary>
    public SceneObject selectObj = null!;

    /// <summary>On the level's clock, which stands still during a pause.</summary>
    [RunTime] public float lastCdTime;

    public event QelEvent<CastleCoreSkill>? OnSelectSkill, OnUnSelectSkill;

    /// <summary>It was dragged to this point of the screen.</summary>
    public event QelEvent<CastleCoreSkill, Vector2>? OnDragEndSkill;

    [RunTime] public NFSkillInfo? nfSkillInfo { get; private set; }

    /// <summary>Uses that are left.</summary>
    [RunTime] public int count { get; private set; }

    /// <summary>Seconds between two uses.</summary>
    [RunTime] public float cd { get; private set; }

    public override bool CanUse => nfSkillInfo is not null && count > 0 && TimeLeft <= 0;

    protected override bool IsChosen => selectObj.Active;

    /// <summary>The player's hero; null once he has fallen.</summary>
    internal static NFRole? Caster => NFFight.current?.allRoles.Find(static role => role.team?.type == TeamType.Left);

    static float Now => CastleCoreController.Current?.AllRunTime ?? 0;

    float TimeLeft => Math.Clamp(lastCdTime + cd - Now, 0, cd);

    public void Load(NFSkillInfo? skill, int count, float cd)
    {
        nfSkillInfo = skill;
        this.cd = cd;
        lastCdTime = -cd;
        Object.Active = skill is not null;
        if (skill is not null) iconImage.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.icon!);
        selectObj.Active = false;
        SetCount(count);
    }

    public void SetCount(int count)
    {
        this.count = count;
        countText.Text = $"{count}";
    }

    /// <summary>Has the hero cast the skill. A use is only gone when he really does: frozen, for example, he can't.</summary>
    public bool UseSkill(Vector3 place)
    {
        if (Caster is not { } hero || nfSkillInfo is not { } skill) return false;
        place = Vector3.Clamp(place, low, high);
        var cast = false;
        hero.ClickSkill += Note;
        hero.Attack(skill, place.XY(), data: new Hashtable { [Aim] = place });
        hero.ClickSkill -= Note;
        if (!cast) return false;
        SetCount(count - 1);
        lastCdTime = Now;
        return true;

        void Note(int id) => cast |= id == skill.id;
    }

    public void UnLockThis() => selectObj.Active = false;

    protected override void Choose()
    {
        OnSelectSkill?.Invoke(this);
        selectObj.Active = true;
    }

    protected override void PutBack() => OnUnSelectSkill?.Invoke(this);

    protected override void Drop(Vector2 screen) => OnDragEndSkill?.Invoke(this, screen);

    protected override void OnFrame()
    {
        cdMaskImage.FillAmount = cd > 0 ? TimeLeft / cd : 0;
        if (CastleCoreController.Current is { PauseRoutine: true }) return;
        iconImage.Material = CanUse ? null : Material.Grey;
        countImage.Material = count > 0 ? null : Material.Grey;
    }
}
