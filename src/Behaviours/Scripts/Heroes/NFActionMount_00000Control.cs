using System.Globalization;

namespace Keepfall.Game;

/// <summary>The buff that every hero carries: shows his armour breaking and his awakening, and sets up his talents.</summary>
public sealed partial class NFActionMount_00000Control : UnitScript<NFBuff>
{
    const int BurstBarLayer = 100;
    const string BurstBar = "爆气";

    NFRole addToRole = null!;
    bool arousaled;

    /// <summary>The first row of the tree's list that begins with the hero's id and has enough numbers; null without one.</summary>
    public static float[]? GetDefaultActionData(string roleID, string keyName, NFActionTree tree, int dataCount) =>
        tree.GetP<List<string>>(keyName)?.Select(row => row.Split(',')).FirstOrDefault(fields => fields.Length > dataCount && fields[0] == roleID) is { } found
            ? Array.ConvertAll(found[1..(dataCount + 1)], static field => float.Parse(field, CultureInfo.InvariantCulture))
            : null;

    protected override void Begin()
    {
        addToRole = (unit.addToUnitInfo?.unit as NFRole)!;
        arousaled = false;
        if (addToRole is not { } hero) return;
        While(hero, () => hero.OnArousalChanged += Role_ArousalChanged, () => hero.OnArousalChanged -= Role_ArousalChanged);
        SetDefaultAction();
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (addToRole is not { Active: true }) return;
        switch (name)
        {
            case "armorDestroy":
                addToRole.ShowExplosiveArmorEffect();
                break;
            case "HPStat1":
                LoseStar(1, tree, "血量下限66");
                if (addToRole.baseInfo.GetVal("harmSound", "") is { Length: > 0 } sound) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
                break;
            case "HPStat2":
                LoseStar(2, tree, "血量下限33");
                break;
        }
    }

    void LoseStar(int star, NFActionTree tree, string limitKey)
    {
        // The other clients take the stars from the hero's health reports.
        if (Decides) addToRole.HpStarChange(star, true);
        if (tree.HasCollecter(limitKey)) ResetSealHP(1 - tree.GetP<float>(limitKey));
    }

    /// <summary>This share of the hero's health can't be healed any more.</summary>
    void ResetSealHP(float sealRate)
    {
        const NFUnit.StatusType seal = NFUnit.StatusType.SEALHPUPPERLIMIT;
        addToRole.GetSecVal<float>(StatusKind.Of(seal).Key, NFUnit.PostFix_Conver)?.Clear();
        addToRole.AddPConver(seal, addToRole.maxHp * sealRate);
    }

    void Role_ArousalChanged(NFUnit _, bool value)
    {
        if (value == arousaled) return;
        arousaled = value;
        var hero = addToRole;
        var bars = hero.Object.FindBelow<NFProgressBarManager>();
        if (!value)
        {
            hero.roleBase?.EndBoom();
            bars?.Remove(BurstBarLayer, BurstBar);
            return;
        }

        // The cube's fury awakens him for a time of its own, and shows it itself.
        if (hero.GetInfo()!.nowBuffs.Exists(static buff => buff.templateId == "BF_00050")) return;
        hero.roleBase?.StartBoom();
        if (hero.IsControlled) ZUITool.Vibrate(VibrateType.强);
        GameWidget.instance.Live()?.PlayJuexing(hero);
        var burstTime = unit.GetDefP("觉醒时长", 0f);
        var end = QelFixedUpdateManager.time + burstTime;
        bars?.Add(
            BurstBarLayer, ProgressBarType.英雄爆气条, BurstBar, () => burstTime, () => MathF.Max(0, end - QelFixedUpdateManager.time),
            () => hero.ShowSliderUI && hero.showHP && NFFight.current is { fightEnd: false });
    }
}
