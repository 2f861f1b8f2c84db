using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Unlocking, levelling up and closing.</summary>
public sealed partial class SkillInfoDialog
{
    const int AboveGradeText = 981;

    [RunTime] public QelEvent? OnClose;

    /// <summary>Gets the skin that was chosen for a part placed in the castle editor.</summary>
    [RunTime] public QelEvent<int>? ChangeLeftCastleSkin;

    /// <summary>Runs after each level-up or unlock.</summary>
    [RunTime] public Action? FlushData;

    /// <summary>False while an unlock or level-up is under way.</summary>
    bool _click = true;

    public void OnClickLvUpBtn()
    {
        if (!_click || Ui.CheckMatchStateTips() || Ui.CheckArenaMatchStateTips()) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Form_Open);
        if (IsPart && card.Owned) LeaveForCastle();
        else if (!IsPart && !Player.SystemIsUnlock(SystemType.技能升级)) Ui.ShowMessage(Player.GetSystemUnlockInfo(SystemType.技能升级).GetVal("tipsStr", ""));
        else if (!card.Enough) Ui.OpenNeedItemDialog(IsPart ? card.Id : Prize.SkillCards + card.Id, card.Need - card.Have);
        // Before coins are offered: nobody should spend gems on a level that is then refused.
        else if (card.Owned && card.Level >= Player.GetHeroGrade()) Ui.ShowMessage(AboveGradeText);
        else if (card.Coin - Player.GetUserField(UserDataFieldType.金币) is > 0 and var missing) Ui.OpenGemBuyCoinDialog(missing, _InvokingUpLvFunc, Close);
        else _InvokingUpLvFunc();
    }

    /// <summary>The card's fragments have changed elsewhere.</summary>
    public void FlushSkillCardData()
    {
        _SkillFlushUI();
        FlushData?.Invoke();
    }

    public void Close()
    {
        if (Destroyed) return;
        ZSoundTool.PlaySound(ZSoundTool.S_Panel_Close);
        var changed = IsPart && skinPage.isChangeSkin;
        // A placed part takes the skin for itself; otherwise it is the one that new copies of the part get.
        if (changed && isLeftCastle) ChangeLeftCastleSkin?.Invoke(skinPage.currentSkinId);
        else if (changed && card.Owned)
        {
            Player.UpdateCastleItemSKin(card.Id, skinPage.currentSkinId, FlushData + _Close);
            return;
        }
        _Close();
    }

    void _Close()
    {
        if (Destroyed) return;
        isLeftCastle = false;
        OnClose?.Invoke();
        Object.Destroy();
    }

    void LeaveForCastle()
    {
        Close();
        if (PartWidget.instance is not null) PartWidget.SkipCheckSave(static () => Ui.SkipWidget(SystemType.战塔));
    }

    void _InvokingUpLvFunc()
    {
        if (!_click) return;
        _click = false;
        // Runs on the UI manager: the player data has to be reloaded even if the dialog is closed meanwhile.
        Ui.StartRoutine(Advance(card));
    }

    IEnumerator Advance(CardState before)
    {
        var step = ZServer.instance!.Invok(IsPart ? "UnlockParts" : before.Owned ? "MargeLvUp" : "UnlockSkills", before.Id);
        yield return step;
        if (step.code == 0)
        {
            ZSoundTool.PlaySound(ZSoundTool.S_skill_lvup);
            var panel = Ui.Open<SkillLvUpPanel>();
            panel?.Open(before);
            QelRequest[] reloads = IsPart
                ? [Player.FlushCastleComs(), Player.FlushCastleItemSkinRequest(), Player.FlushCastleDatas()]
                : [Player.FlushMargeInfos(), Player.FlushUserInfo()];
            foreach (var reload in reloads) yield return reload;
            _SkillFlushUI();
            if (IsPart) NoviceES.Dispatch(NoviceES.E_Castle_Component_LvUp);
            else if (!before.Owned) NoviceES.Dispatch(NoviceES.E_Skill_LvUp);
            while (panel.IsLive()) yield return null;
            if (!IsPart && !(card.Enough && Player.UserFieldEnough(UserDataFieldType.金币, card.Coin))) Close();
            FlushData?.Invoke();
        }
        _click = true;
    }

    void _SkillFlushUI()
    {
        if (!Destroyed) Show();
        SkillWidget.instance?.SkillLvUpFlushData();
        HeroWidget.instance?.SkillUpGradeFlushData();
    }
}
