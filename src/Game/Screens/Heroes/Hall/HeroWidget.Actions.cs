/*
 * Offers and carries out actions on the hero and skin that are selected in the hall. _LoadStatus,
 * the last step of FlushMoney, decides what the two buttons offer and hands them their handlers. A
 * handler checks what forbids the action or what it costs, sends a request, and changes the local
 * player data in the callback. Grading up and unlocking a hero both end in _RoleLvUpPanelClose,
 * which redraws the hall and plays the win animation.
 */
using System.Collections;
using static Keepfall.Game.HeroStateBut;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the two action buttons do: play, grade up, unlock a hero, buy a skin.</summary>
public sealed partial class HeroWidget
{
    const int BuySkinText = 635, AtTopText = 951, PlaysAlreadyText = 952;

    public HeroStateBut leftBut = null!, rightBut = null!;
    public SceneObject noWayToUnlock = null!, canUpGradeDot = null!, canUpGradeGlow = null!;

    /// <summary>
    /// Not null while the win animation runs.
    /// </summary>
    public Routine? upGradeAnimation { get; private set; }

    static bool Busy => Ui.CheckMatchStateTips() || Ui.CheckArenaMatchStateTips();

    public void HeroUpGrade()
    {
        if (Busy) return;
        // Copied before the request, as the selection may have moved on when the callback runs.
        var (hero, grade) = (_currentSelectHeroId, Player.GetHeroGrade());
        if (!HeroUnlocked || grade >= GamePara.heroMaxGrade)
        {
            Ui.ShowMessage(HeroUnlocked ? Language.Get(AtTopText) : "英雄未解锁");
            return;
        }
        // The costs belong to the grade before the rise and are kept, so the callback subtracts
        // just what was checked here.
        var (exp, fragments) = (GamePara.GetHeroUpGradeNeedExp(grade), GamePara.GetHeroUpGradeNeedDebris(grade));
        if (!Player.UserFieldEnoughAndNeedDialog(UserDataFieldType.英雄经验, exp)) return;
        if (!Player.UserFieldEnoughAndNeedDialog(UserDataFieldType.英雄碎片, fragments)) return;
        Player.UpdateRoleLevel(hero, () =>
        {
            Player.SubUserField(UserDataFieldType.英雄经验, exp);
            Player.SubUserField(UserDataFieldType.英雄碎片, fragments);
            Player.FlushMargeInfos();
            JRedPointTools.CheckModuleRedPoint(RedPointModuleType.英雄界面红点);
            if (Ui.Open<HeroLvUpPanel>() is not { } panel) return;
            panel.OnCloseEvent += _RoleLvUpPanelClose;
            // The grade was read before the request, so a rise from 4 opens the panel with 5.
            panel.Open(hero, grade + 1);
        });
    }

    /// <summary>
    /// The index is the way of unlocking: 0 comes from the left button and 1 from the right. The
    /// type is looked up again from it.
    /// </summary>
    public void ConfirmUnlockHero(int unlockFuncIndex)
    {
        var (hero, record) = (_currentSelectHeroId, GetCurrentHeroData());
        Masked("UnlockHero", Player.HeroDebrisUnlock(hero, Player.GetHeroUnlockTypeAndNeedCount(hero, unlockFuncIndex).unlockType, () =>
        {
            // The record was taken before the request, so the flag goes to the hero that was paid
            // for, even if another is selected by now.
            record["is_unlock"] = true;
            Player.FlushUserInfo(FlushMoney);
            Player.FlushMargeInfos();
            Player.FlushFormations(FlushMoney);
            Ui.OpenShowSpecialAwardWidget(new(hero, 1), _RoleLvUpPanelClose);
        }));
    }

    /// <summary>A skin was bought. The purchase may have ended long after it began, so the server is asked which skins the player has.</summary>
    public void UnlockSkinCallback() => Player.FlushAllSkins(() =>
    {
        if (Destroyed) return;
        FlushMoney();
        // Wear looks at the skin that is selected now, which may not be the bought one if the
        // player has moved on.
        Wear();
    });

    public void SwitchHeroSkinItem(int skinId)
    {
        if (Ui.CheckMatchStateTips()) return;
        if (skinId == currentSelectSkinId)
        {
            Ui.ShowMessage("当前选择的皮肤");
            return;
        }
        // ShowSkin has to come first, because it sets the currentSelectSkinId that Wear reads. A
        // locked skin is only shown, since Wear then returns early.
        ShowSkin(skinId);
        Wear();
    }

    /// <summary>Covers the screen until the server has answered, whatever it says.</summary>
    static void Masked(string mask, QelRequest request)
    {
        Ui.OpenWaitingMask(name: mask);
        // The same name opens and closes the mask. The UI manager is looked up only when the
        // answer comes, and may be gone by then.
        request.OnComplate += (_, _) => ZUITool.instance?.CloseWaitingMask(mask);
    }

    /// <summary>Asks whether to pay, or tells where to get more.</summary>
    static void _DebrisUnlock(UnlockType type, int price, Hashtable what, Action unlock)
    {
        // The range follows the order in which UnlockType is declared: values 1 to 6 pass, while 空
        // (0) and 商店数据购买 (7) do nothing. Reordering the enum would change what can be paid here.
        if (Busy || type is < UnlockType.金币 or > UnlockType.皮肤碎片) return;
        var field = ZUserData.HeroUnlockTypeToFieldType(type);
        // A difference above zero is the amount still missing. Zero or less leads on to the
        // confirmation.
        if (Player.UserFieldDiff(field, price) is > 0 and var missing) Ui.OpenNeedItemDialog(ZUserData.GetUserFieldToolId(field), missing);
        else Ui.Open<HeroUnlockConfirmDialog>()?.Open(what.GetVal("name", ""), price, type, isUnlockHero: type != UnlockType.皮肤碎片, unlock);
    }

    void _LoadStatus()
    {
        // Everything starts hidden, because a branch with nothing to offer doesn't touch its
        // button, and noWayToUnlock is worked out from what is left hidden.
        leftBut.Object.Active = rightBut.Object.Active = canUpGradeDot.Active = false;
        shareBtn.Object.Active = IsUnlocked(GetCurrentHeroData()) && Player.canShare();
        // The skin goes before the hero: while a locked skin is selected, the buttons deal with it
        // alone, whether or not the hero is owned.
        if (!IsUnlocked(Skin)) OfferSkin();
        else if (HeroUnlocked) OfferGrade();
        else
        {
            SetUnlockBut(leftBut, 0);
            SetUnlockBut(rightBut, 1);
        }
        noWayToUnlock.Active = !leftBut.Object.Active && !rightBut.Object.Active;
        // Runs after noWayToUnlock is set, so that hiding the right button in a tournament doesn't
        // bring up that notice. The glow copies the dot only after this, and so goes out with it.
        if (InTournament) rightBut.Object.Active = canUpGradeDot.Active = false;
        canUpGradeGlow.Active = canUpGradeDot.Active;
    }

    void OfferSkin()
    {
        // A column that is 0 or missing means that the skin isn't sold that way. Both ways can be
        // offered at once, the shop on the left and fragments on the right.
        if (Skin.GetVal("shop_libao_id", 0) is not 0 and var pack) leftBut.SetValue(pack, UnlockType.商店数据购买, "解锁", () => _ShopUnlockSkin(pack));
        if (Skin.GetVal("unlock_part", 0) is not 0 and var price)
            rightBut.SetValue(price, UnlockType.皮肤碎片, "解锁", () => _DebrisUnlock(UnlockType.皮肤碎片, price, Skin, () => _DebrisUnlockSkin(price)));
    }

    void OfferGrade()
    {
        var played = Player.HeroIsPlayed(_currentSelectHeroId);
        // The top grade has no next cost, so 0 stands for it and the button is drawn without a
        // price. HeroUpGrade answers a press there with a message.
        var fragments = Player.GetHeroGrade() < GamePara.heroMaxGrade ? GamePara.GetHeroUpGradeNeedDebris(Player.GetHeroGrade()) : 0;
        canUpGradeDot.Active = Player.HeroCanUpGrade();
        leftBut.SetValue(played ? "已出战" : "出战", _HeroPlay, dimmed: played);
        if (fragments < 1) rightBut.SetValue("升级", HeroUpGrade, dimmed: !canUpGradeDot.Active);
        else rightBut.SetValue(fragments, UnlockType.英雄碎片, "升级", HeroUpGrade, dimmed: !canUpGradeDot.Active);
    }

    void SetUnlockBut(HeroStateBut button, int way)
    {
        var (type, count) = Player.GetHeroUnlockTypeAndNeedCount(_currentSelectHeroId, way);
        // A count of 0 means that the hero has no such way of unlocking.
        if (count != 0) button.SetValue(count, type, "解锁", () => _DebrisUnlock(type, count, GetCurrentHeroData(), () => ConfirmUnlockHero(way)));
    }

    void _DebrisUnlockSkin(int price) => Masked(nameof(_DebrisUnlockSkin), Player.SkinDebrisUnlock(currentSelectSkinId, () =>
    {
        Player.SubUserField(UserDataFieldType.皮肤碎片, price);
        UnlockSkinCallback();
    }));

    void _ShopUnlockSkin(int shopId)
    {
        var pack = GamePara.GetSkinShopConfig(shopId);
        // A pack without a currency of the game goes to the payment panel. Otherwise the balance
        // is checked before the player is asked.
        if (CurrencyOf(pack) is not { } currency) Ui.OpenRePayPanel(shopId);
        else if (Player.UserFieldEnoughAndNeedDialog(currency, pack.GetVal("price", 0))) Ui.DialogOpen(Language.Get(BuySkinText), Buy, cancelBtn: true);

        // The user info is reloaded before the skins, so the redraw in UnlockSkinCallback already
        // finds the new balance.
        void Buy() => Player.BuyGift(shopId, 1, 0, _ => Player.FlushUserInfo(UnlockSkinCallback));
    }

    void Wear()
    {
        var (hero, skin) = (GetCurrentHeroData(), currentSelectSkinId);
        // Asks IsUnlocked and not CanPlay, so a hero who is only lent doesn't change his skin. A
        // skin that is already worn causes no request.
        if (!IsUnlocked(hero) || !IsUnlocked(Skin) || hero.GetVal("skin", 0) == skin) return;
        Player.UpdateRoleSkin(_currentSelectHeroId, skin, () =>
        {
            hero["skin"] = skin;
            Ui.ShowMessage("穿戴成功");
        });
    }

    void _HeroPlay()
    {
        var (hero, name) = (_currentSelectHeroId, heroName.Text);
        if (Ui.CheckMatchStateTips()) return;
        if (Player.HeroIsPlayed(hero)) Ui.ShowMessage(Language.Get(PlaysAlreadyText));
        else Player.ChangeNowFormation(hero, () =>
        {
            Player.SetPlayedHero(hero);
            // In a tournament only the played hero changes; the current formation and the avatar
            // stay as they were.
            if (!InTournament)
            {
                Player.CurrentFormationId = hero;
                // GetHead has to give a whole number as text, or int.Parse throws before the
                // redraw.
                Player.SetUserField(UserDataFieldType.头像, int.Parse(GamePara.GetHead(hero)));
            }
            FlushMoney();
            ZSoundTool.PlayHeroSound(Player.GetHeroWearSkin(hero), "hero_played");
            Ui.ShowMessage(name + "已出战");
        });
    }

    void _RoleLvUpPanelClose()
    {
        if (Destroyed) return;
        // On the UI manager, so that the mask is lifted even if the screen closes meanwhile.
        upGradeAnimation ??= Ui.StartRoutine(_UpGradeAnimation());
        FlushMoney();
        // Comes after FlushMoney, which creates and loads the exclusive skill items that are
        // searched for here.
        foreach (var skill in Object.FindAllBelow<ExclusiveSkillItem>()) skill.HeroGradeChange(Player.GetHeroGrade());
        if (Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
    }

    IEnumerator _UpGradeAnimation()
    {
        const string Mask = "UpGradeAnimation";
        Ui.OpenWaitingMask(name: Mask, hiddenCycle: true);
        ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        ZResTool.ShowEffect("UI_AwardAppear", gradeBut.Object);
        currentHeroDisplayItem.PlayOnce("win");
        yield return new WaitSeconds(.9f);
        Ui.CloseWaitingMask(Mask);
        // Lets the next closing panel start a new run; until here the ??= in _RoleLvUpPanelClose
        // keeps to this one.
        upGradeAnimation = null;
    }
}
