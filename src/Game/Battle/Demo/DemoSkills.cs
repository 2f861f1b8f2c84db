/*
 * Turns clicks, number keys, drags and a random timer into casts, paid from energy that grows with
 * time or anger that grows with hits. OnStart ties each card to a skill; OnFrame then refills
 * energy, runs down the waiting times and hands both to the cards, whose CanUse gates every cast.
 * A click or the timer aims at the enemy hero through AimAtHero, the release of a drag at
 * Fighter.Target. Both end in Use, which pays and calls Throw, while Finish spends the anger
 * instead.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets energy grow, and the cards throw what they promise: clicked at the other hero, dragged wherever the player aims.</summary>
public sealed class DemoSkills : Component
{
    const float MostEnergy = 10;
    const float EnergyTime = 2.2f;
    const float MostAnger = 2400;
    const float AimTime = .35f;

    readonly List<SkillItem> cards = [];
    float energy = 6.6f;
    float anger = MostAnger;
    float untilNext = 3;

    public DemoSkill[] Skills { get; set; } = [];

    public DemoPlayer Player { get; set; } = null!;

    public GWEnergyController EnergyController { get; set; } = null!;

    public SkillUnique SkillUnique { get; set; } = null!;

    DemoFighter Fighter => Player.Fighter;

    Vector2 EnemyHero => Fighter.Enemy.Hero.Role.heart!.Position.XY();

    protected override void OnStart()
    {
        Object.CollectBelow(cards);
        // Paired by index, so Skills needs at least as many entries as there are cards, in the
        // order in which CollectBelow finds them.
        for (var i = 0; i < cards.Count; i++) Connect(cards[i], Skills[i]);
        SkillUnique.Object.FindBelow<Button>()!.Clicked += () =>
        {
            Player.TakeOver();
            Finish();
        };
        Fighter.Hit += (_, harm) => anger += harm;
    }

    protected override void OnFrame()
    {
        // One point takes 2.2 seconds, so the first 6.6 reach the cap of 10 after about 7.5.
        energy = MathF.Min(MostEnergy, energy + Time.Delta / EnergyTime);
        EnergyController.OnEnergyChange(energy, MostEnergy, cards);
        SkillUnique.SetSkillEnergy(anger, MostAnger);
        for (var i = 0; i < cards.Count; i++)
        {
            Skills[i].Left = MathF.Max(0, Skills[i].Left - Time.Delta);
            cards[i].SetCd(Skills[i].Left, Skills[i].CoolDown);
            if (Keys.WentDown(Key.D1 + i)) cards[i].Button.Click();
        }
        // The countdown stands still while Player.Mind is disabled, because && then skips the
        // subtraction.
        if (Player.Mind.Enabled && (untilNext -= Time.Delta) < 0) UseAny();
    }

    void Connect(SkillItem card, DemoSkill skill)
    {
        var row = GamePara.GetSkillConfig(skill.Id)!;
        (skill.Cost, skill.CoolDown) = (row.GetVal("cost", 0), row.GetVal("posttime", 1f));
        card.Load(ZResTool.GetSprite(ZResTool.AtlasType.skill, row.GetVal("icon", ""))!, skill.Card, row.GetVal("name", ""), skill.Cost);
        card.SetMarge(skill.Merge);
        card.Button.Clicked += () =>
        {
            Player.TakeOver();
            if (CanPay(card)) AimAtHero(card, skill);
        };
        card.StartDrag += (_, _) =>
        {
            if (!CanPay(card)) return;
            card.UIChange01(true, true);
            Dim(card);
        };
        card.Drag += (_, at) =>
        {
            if (card.CanUse) Player.AimAt(at);
        };
        card.EndDrag += (_, _) =>
        {
            // A drag that never began to aim, as with a card that couldn't be used, spends nothing
            // on release.
            if (!Player.Aiming) return;
            Player.EndAim();
            Dim(null);
            Use(card, skill, Fighter.Target);
        };
    }

    void AimAtHero(SkillItem card, DemoSkill skill)
    {
        card.UIChange01(true, true);
        Tween.Wait(AimTime).WhenDone(() => Use(card, skill, EnemyHero));
    }

    /// <summary>Leaves only one card bright, or all.</summary>
    void Dim(SkillItem? except)
    {
        foreach (var card in cards) card.ChangeUIAlpha(except is not null && card != except);
    }

    bool CanPay(SkillItem card)
    {
        if (card.CanUse) return true;
        ZSoundTool.PlaySound("Btn_Error");
        card.Transform.Shake(Prop.LocalX, 8, .3f);
        return false;
    }

    /// <summary>For a hero who plays by himself.</summary>
    void UseAny()
    {
        // Drawn before the checks, so a dead hero or an unusable card also costs a wait of 2 to 4
        // seconds.
        untilNext = Rng.Range(2f, 4);
        var any = Rng.Range(0, cards.Count);
        if (!Fighter.Hero.Alive) return;
        if (SkillUnique.CanUse && Rng.Range(0, 4) == 0) Finish();
        else if (cards[any].CanUse) AimAtHero(cards[any], Skills[any]);
    }

    void Use(SkillItem card, DemoSkill skill, Vector2 target)
    {
        if (Destroyed) return;
        card.UIChange01(false, false);
        // Checked again, as another card may have spent the energy during AimTime. The aiming look
        // is taken off first, so a refused card doesn't keep it.
        if (!card.CanUse) return;
        energy -= skill.Cost;
        skill.Left = skill.CoolDown;
        if (skill.Heal > 0) Fighter.Hero.Heal(skill.Heal);
        if (skill.Shot != "") Throw(skill.Shot, skill.Count, skill.Harm, target);
    }

    void Finish()
    {
        if (!SkillUnique.CanUse) return;
        anger = 0;
        ZSoundTool.PlaySound("bigSkill", ZSoundTool.SoundType.fight);
        Throw("fire-arrow", 16, 40, EnemyHero);
    }

    void Throw(string shot, int count, float harm, Vector2 target)
    {
        Fighter.Hero.View.PlayUseSkill();
        for (var i = 0; i < count; i++)
        {
            var aside = count == 1 ? Vector2.Zero : Rng.InCircle() * 3;
            // Launches are .09 seconds apart: 16 shots leave from .3 to 1.65 seconds after the
            // cast. Each reads the hero's state and position at its launch, while the target stays
            // as it was at the cast.
            Tween.Wait(.3f + i * .09f).WhenDone(() =>
            {
                if (Fighter.Hero.IsLive()) Fighter.Shoot(shot, Fighter.Hero.Role.heart!.Position.XY(), target + aside, harm);
            });
        }
    }
}
