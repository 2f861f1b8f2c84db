using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Fills the fight screen: time runs, energy grows, the cards throw what they promise.</summary>
public sealed class DemoHud : Component
{
    const int FightTime = 180;
    const float MostEnergy = 10;
    const float EnergyTime = 2.2f;
    const float AimTime = .35f;
    const float MostAnger = 600;
    const float ComboTime = 2.5f;

    readonly List<SkillItem> cards = [];
    float energy = 6.6f;
    float anger = MostAnger;
    int combo;
    float sinceHit;
    float untilNext = 3;

    public DemoSkill[] Skills { get; set; } = [];

    public DemoPlayer Player { get; set; } = null!;

    public GWTopTimeController TopTimeController { get; set; } = null!;

    public GWEnergyController EnergyController { get; set; } = null!;

    public SkillUnique SkillUnique { get; set; } = null!;

    public UiRect ImgLeftComboBg { get; set; } = null!;

    public Text TextLeftComboNumber { get; set; } = null!;

    public Button ExitBtn { get; set; } = null!;

    DemoFighter Fighter => Player.Fighter;

    protected override void OnStart()
    {
        Object.CollectBelow(cards);
        for (var i = 0; i < cards.Count; i++)
        {
            var (card, skill) = (cards[i], Skills[i]);
            card.Load(skill.Icon, skill.Card, skill.Name, skill.Cost);
            card.SetMarge(skill.Merge);
            card.Button.Clicked += () =>
            {
                Player.TakeOver();
                Use(card, skill);
            };
        }
        SkillUnique.Object.FindBelow<Button>()!.Clicked += () =>
        {
            Player.TakeOver();
            Finish();
        };
        ExitBtn.Clicked += () => Scenes.Load("mainScene");
        ImgLeftComboBg.LocalScale = default;
        Fighter.Hit += Count;
    }

    protected override void OnFrame()
    {
        TopTimeController.ShowTime((int)MathF.Ceiling(FightTime - QelFixedUpdateManager.time));
        if (QelFixedUpdateManager.time >= FightTime) BeginAgain();
        energy = MathF.Min(MostEnergy, energy + Time.Delta / EnergyTime);
        EnergyController.OnEnergyChange(energy, MostEnergy, cards);
        SkillUnique.SetSkillEnergy(anger, MostAnger);
        for (var i = 0; i < cards.Count; i++)
        {
            Skills[i].Left = MathF.Max(0, Skills[i].Left - Time.Delta);
            cards[i].SetCd(Skills[i].Left, Skills[i].CoolDown);
        }
        for (var i = 0; i < cards.Count; i++)
            if (Keys.WentDown(Key.D1 + i)) cards[i].Button.Click();
        if (Player.Mind.Enabled && (untilNext -= Time.Delta) < 0) UseAny();
        if (combo > 0 && (sinceHit += Time.Delta) > ComboTime) EndCombo();
    }

    void BeginAgain()
    {
        QelFixedUpdateManager.current!.MyStop();
        QelFixedUpdateManager.current.MyStart();
        Fighter.Castle.Build();
        Fighter.Enemy.Castle.Build();
    }

    /// <summary>For a hero who plays by himself.</summary>
    void UseAny()
    {
        untilNext = Rng.Range(2f, 4);
        var any = Rng.Range(0, cards.Count);
        if (SkillUnique.CanUse && Rng.Range(0, 4) == 0) Finish();
        else if (cards[any].CanUse && Fighter.Hero.Alive) Use(cards[any], Skills[any]);
    }

    void Use(SkillItem card, DemoSkill skill)
    {
        if (!card.CanUse)
        {
            ZSoundTool.PlaySound("Btn_Error");
            card.Transform.Shake(Prop.LocalX, 8, .3f);
            return;
        }
        energy -= skill.Cost;
        card.UIChange01(true, true);
        Tween.Wait(AimTime).WhenDone(() => Cast(card, skill));
    }

    void Cast(SkillItem card, DemoSkill skill)
    {
        if (Destroyed) return;
        card.UIChange01(false, false);
        skill.Left = skill.CoolDown;
        if (skill.Heal > 0) Fighter.Hero.Heal(skill.Heal);
        if (skill.Shot == "") return;
        Fighter.Hero.View.PlayUseSkill();
        Throw(skill.Shot, skill.Count, skill.Harm);
    }

    void Finish()
    {
        if (!SkillUnique.CanUse) return;
        anger = 0;
        ZSoundTool.PlaySound("bigSkill", ZSoundTool.SoundType.fight);
        Fighter.Hero.View.PlayUseSkill();
        Throw("fire-arrow", 16, 40);
    }

    void Throw(string shot, int count, float harm)
    {
        var target = Fighter.Enemy.Hero.Role.heart!.Position.XY();
        for (var i = 0; i < count; i++)
        {
            var aside = count == 1 ? Vector2.Zero : Rng.InCircle() * 3;
            Tween.Wait(.3f + i * .09f).WhenDone(() =>
            {
                if (Fighter.Hero.IsLive()) Fighter.Shoot(shot, Fighter.Hero.Role.heart!.Position.XY(), target + aside, harm);
            });
        }
    }

    void Count(float harm)
    {
        anger += harm;
        sinceHit = 0;
        if (++combo == 1) ImgLeftComboBg.Tween(Prop.Scale, Vector3.One, .3f).With(Ease.BackOut);
        TextLeftComboNumber.Text = combo.ToString("00", CultureInfo.InvariantCulture);
        TextLeftComboNumber.Transform.StopTweens(complete: true);
        TextLeftComboNumber.Transform.Punch(Prop.Scale, new Vector3(.35f, .35f, 0), .3f, 2);
    }

    void EndCombo()
    {
        combo = 0;
        ImgLeftComboBg.Tween(Prop.Scale, Vector3.Zero, .2f).With(Ease.BackIn);
    }
}
