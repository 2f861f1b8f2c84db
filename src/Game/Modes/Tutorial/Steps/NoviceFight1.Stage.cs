/*
 * Prepares the scripted first fight and supplies the tools with which its lessons direct the
 * actors. Load waits for the game data, registers Arm to rewrite the fight's setup, starts the
 * level and calls Prepare once both heroes exist. Prepare hides the rival, sinks the controls
 * below the screen and ends in Watch, which leaves the player a spectator. Lessons then bring
 * controls back with SlideIn or UseCard, stage opponents with Enter, Show, Leave and Cast, and
 * hand over control through FightFreely.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Sets the first fight up, and has its actors enter and leave.</summary>
sealed partial class NoviceFight1
{
    const int RivalHero = 100008, FirstFight = -1;

    /// <summary>Canvas units by which controls wait below the screen.</summary>
    const float Sunk = 527;

    /// <summary>The next unit id of an opponent who isn't in the fight's setup.</summary>
    int nextId = -99_999;

    /// <summary>Loads the fight behind closed eyes.</summary>
    IEnumerator Load()
    {
        var cover = Ui.OpenBlackMsgMask();
        // Lifts the cover even if the guide breaks off while loading; Live guards against one that
        // has already closed.
        Change(() => cover.Live()?.Close(useAnimation: false), outlivesFight: true);
        Canvas.Object.MoveLast();
        // A null entry means there is nothing to wait for and counts as done.
        MyLoadAsync?[] needs = [VLaunch.instance?.loadConfigPara, VLaunch.instance?.loadConfig, Player.loadDataTask, ZAssetBundle.current?.CreateABUrls()];
        yield return Until(() => Array.TrueForAll(needs, static load => load is null or { isDone: true }), LoadingLimit);
        // Has to be set before the session is created, or the setup would go through without the
        // guide's changes.
        LoadingConfig.NewGuideResetHT = Arm;
        LoadingConfig.NoviceTrainingSession(RivalHero, FirstFight);
        VLaunch.LoadLevel(LoadingConfig.FightScene);
        yield return NWaitEvent(NoviceES.E_Fight_Start, LoadingLimit);
        yield return Until(static () => GameWidget.instance is not null && LoadingWidget.instance is null, LoadingLimit);
        NFFightSync.current!.SkipCountdown();
        hero = Control.role!;
        rival = (NFRole)hero.team!.other!.roles.First!.Value;
        Prepare();
        yield return cover?.Close(useAnimation: true);
    }

    /// <summary>The fight's setup, before it starts: strong heroes with the cards of the lessons, on bare walls.</summary>
    static void Arm(FightDataStruct data)
    {
        // Removes itself first, so that later fights are not rewritten too.
        LoadingConfig.NewGuideResetHT = null;
        data.hiddenNJ = true;
        data.units.AddRange(["100002", "100006", "30065", "40011", "80013", "80020", "80032", $"{SKILL2}", $"{SKILL3}"]);
        foreach (var formation in data.formations.Values)
        {
            formation.rolelv = 20;
            formation.nandu = 6;
        }
        foreach (var card in data.userSkills.Values.SelectMany(static cards => cards)) card.skilllv = 15;
        data.formations[Player.userId].originalskills = $"{SKILL1},{SKILL2},{SKILL3}";
        // The player's own id is the key to tell the sides apart; First throws if no other
        // formation exists.
        var opponent = data.formations.First(static pair => pair.Key != Player.userId).Value;
        opponent.originalskills = "20032,80032,80020";
        opponent.skills = "0,80013";
        data.castleL.test_com = data.castleR.test_com = "[]";
    }

    void Prepare()
    {
        foreach (var fighter in (ReadOnlySpan<NFRole>)[hero, rival])
        {
            fighter.StopAwakening();
            fighter.showHP = false;
        }
        hero.lockHPValue = .1f * hero.maxHp;
        hero.maxHp = hero.hp = 24_180;
        rival.maxHp = rival.hp = 10_000;
        // Remembered here because opponents who enter later are placed on the same spot.
        stand = rival.Transform.Position;
        // The returned undo is dropped, so the rival can't attack until the guide ends.
        Bind(rival, NFUnit.StatusType.CANTATTACK);
        rival.Object.Get<New1v1AI>()?.StopAI();
        Show(rival, false);

        NFCamera.current!.cam.Enabled = true;
        Hud.HiddenUI(0);
        Prop.AnchoredY.Set(Bar.Object.Rect, 0);
        // An active layout would position the cards itself and undo the offset set next.
        Bar.skillTempParent.Get<RowLayout>()?.Enabled = false;
        // Lowers each control by exactly what SlideIn adds later: one at 40 waits at -487 and
        // returns to 40.
        foreach (var control in Controls()) Prop.AnchoredY.Set(control, control.AnchoredPosition.Y - Sunk);
        foreach (var (slot, card) in Bar.SkillItems)
        {
            card.isGuide = true;
            // Empty slots are marked as guide cards too, but have nothing to adjust.
            if (card.skillInfo is not { } skill) continue;
            skill.nowCdTime = 0;
            // SKILL1 starts ready like the others but keeps its full cost and cooldown; the rest
            // are halved, so a cooldown of 12 becomes 6.
            if (skill.id == SKILL1) continue;
            skill.cost /= 2;
            skill.cd /= 2;
            Control.OnSkillInfoChanged?.Invoke(slot);
        }
        Hud.stopTime = true;
        // Kept in a local so that the undo reaches this same controller, whatever Control yields
        // when the guide ends.
        var steering = Control;
        Change(() =>
        {
            steering.newGuide_canMove = steering.newGuide_canJump = steering.canAutoAttack = true;
            steering.OnNewGuideCheckAttack = null;
            hero.lockHPValue = rival.lockHPValue = -1;
        });
        Watch();
    }

    IEnumerable<UiRect> Controls() =>
    [
        Pad.Object.Rect, Bar.skillUnique.Object.Rect, Bar.energyController.Object.Rect, .. Bar.SkillItems.Values.Select(static card => card.Object.Rect),
    ];

    /// <summary>
    /// Moves by a relative amount, so a second call for the same control would push it 527 units
    /// too high.
    /// </summary>
    static void SlideIn(Component control) => control.Object.Rect.TweenBy(Prop.AnchoredY, Sunk, SlideTime);

    /// <summary>
    /// Throws if no slot holds the skill, so it is only for cards that Arm has put into the deck.
    /// </summary>
    static SkillItem Button(int skill) => Bar.SkillItems.Values.First(card => card.skillId == skill);

    /// <summary>An opponent who only stands there and does what the guide says.</summary>
    NFRole Enter(int role, string skills, float health)
    {
        var actor = NFRoleManager.current!.GetRole(role, NFRoleManager.NoSkin)!;
        actor.Object.SetParent(rival.team!.rolePos!.Object);
        actor.Transform.LocalRotation = Quaternion.Identity;
        actor.Transform.LocalScale = Vector3.One;
        actor.Transform.Position = stand;
        actor.isAI = true;
        // A copy, because the next line overwrites role and skills, which must stay as they are
        // for the rival.
        var formation = rival.formation.Clone();
        (formation.roleid, formation.originalskills, formation.skills) = (role, skills, "0");
        // Ids count downwards from -99999, so the second actor gets -100000 and no two share one.
        actor.MyStart(
            NFFight.current!.mainClientId, nextId--, rival.team, null, rival.skillInfo, formation, rival.userInfo, CreateUnitParam.Create(1, 5, -1, 1, ""));
        actor.maxHp = actor.hp = health;
        actor.showHP = false;
        rival.team.InitFindWayStruct([]);
        return actor;
    }

    static void Leave(NFRole actor)
    {
        Magic(actor.Transform.Position);
        Show(actor, false);
    }

    /// <summary>Who waits unseen stays active: an inactive object loses its routines, and with them all that its skills do.</summary>
    static void Show(NFRole actor, bool on)
    {
        // Hiding switches the health bar off, but showing doesn't switch it on again: a bar that
        // was off stays off.
        actor.showHP &= on;
        actor.Transform.LocalScale = on ? Vector3.One : Vector3.Zero;
        NFFight.SetOutOfPlay(actor, !on);
    }

    static void Magic(Vector3 at)
    {
        ZSoundTool.PlaySound("Guide10_EF3_Magic", ZSoundTool.SoundType.fight);
        EffectManager.current?.CreateEffectNoRet(EffectManager.E_CBXC_fx, at + new Vector3(0, 1.3f, 0), Quaternion.Identity);
    }

    /// <summary>Sets a status until the returned call or the guide's end.</summary>
    static Action Bind(NFRole fighter, NFUnit.StatusType status)
    {
        fighter.AddPConver(status, true);
        // The fighter may be gone by the time the undo runs, hence the check.
        return Change(() => fighter.Live()?.RemovePConver(status, true));
    }

    static void Hit(NFRole by, NFRole whom, float harm) => whom.Harm(NFHarmEvent.Create(by.quality, by.lv, null, harm, by, whom));

    static void Cast(NFRole caster, int skill, Vector3 at)
    {
        // A skill the caster doesn't have is passed over silently.
        if (caster.GetSkillInfo(skill, 0) is not { } card) return;
        card.nowCdTime = 0;
        // Tops energy up only as far as needed: 3 with a cost of 5 becomes 5, while 8 stays 8.
        caster.SetEnergy(Math.Max(caster.energy, card.cost));
        caster.Attack(card, at.XY());
    }

    /// <summary>The second opponent's fish.</summary>
    static NFHarmableUnit? FishOf(NFTeam team)
    {
        foreach (var unit in team.servants)
            if (unit.templateId == "YP_30065") return unit;
        return null;
    }

    static NFArrow? ShotOf(NFTeam team, string template)
    {
        // Only an active arrow counts; one with the right template that is inactive is skipped and
        // the search goes on.
        foreach (var arrow in team.arrows)
            if (arrow.templateId == template && arrow is NFArrow { Active: true } shot) return shot;
        return null;
    }

    /// <summary>Slides a card in and has the player use it; it goes where the lesson needs it.</summary>
    IEnumerator UseCard(int skill, Vector3 at)
    {
        var card = Button(skill);
        SlideIn(card);
        // Lets the slide finish, so that the player is pointed to the button at its final place.
        yield return new WaitSeconds(SlideTime);
        yield return UseSkill(skill, card, at, Key.None);
    }

    IEnumerator UseSkill(int skill, Component button, Vector3 at, Key key)
    {
        var used = false;
        hero.SetEnergy(hero.energyMax);
        // Runs when the skill is used: it ends the wait below through the shared flag, and returns
        // the lesson's spot as the place to cast at.
        Control.RestartSkillTask(skillID: skill, overTask: () =>
        {
            used = true;
            return at.XY();
        });
        // The fight, and its controller with it, may be gone when the guide ends, so nothing is
        // captured and null is tolerated.
        Change(static () => NFController.current?.OnNewGuideCheckSkill = null);
        if (key != Key.None) Canvas.ShowKeys(button, key);
        yield return PressUntil(button, () => used);
        ContinueGame();
    }

    /// <summary>The player only watches, but for what the lesson lets through.</summary>
    static void Watch()
    {
        Mask(true);
        // Movement is not among the switches set here; a lesson that wants the hero to stand still
        // has to see to that itself.
        Hud.showZhunXinLoop = Hud.zhunXinLoop.Object.Active = Control.newGuide_canJump = Control.canAutoAttack = false;
        Control.StopAttack();
    }

    /// <summary>The player does what he likes.</summary>
    void FightFreely()
    {
        HideHints();
        ContinueGame();
        Control.newGuide_canJump = Control.canAutoAttack = Hud.showZhunXinLoop = true;
        // Drops the attack check a lesson may have set, which would otherwise go on filtering the
        // player's attacks.
        Control.OnNewGuideCheckAttack = null;
        Hud.fightTopUI.effect.Play();
        ZSoundTool.PlaySound("kaidui");
        Mask(false);
    }
}
