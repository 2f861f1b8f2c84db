using System.Collections;

namespace Keepfall.Game;

/// <summary>A special card of the castle challenge, how many the player has, and what another one costs.</summary>
public sealed class CastleChallageSpecialCard : Component
{
    const int Bought = 862;

    int skillId;

    /// <summary>The skill, the kind of money, and the price.</summary>
    int[] prizeInfo = [];

    public Image card = null!, resoureIcon = null!, countImage = null!;
    public Label nameText = null!, numberText = null!, prizeText = null!;
    public Button buyBt = null!, infoBT = null!;

    static ZUserData Player => ZUserData.instance!;

    /// <summary>What the third field of the prices calls coins is 3 among the player's fields, gems are 1.</summary>
    UserDataFieldType Money => prizeInfo[1] == 1 ? UserDataFieldType.钻石 : UserDataFieldType.金币;

    public void Load(int skill)
    {
        skillId = skill;
        prizeInfo = GamePara.GetSpecialCardPrizeById(skill)!;
        var row = GamePara.GetSkillConfig(skill, canNull: false)!;
        var held = Player.CastleChallageSpecialCardDic.GetValueOrDefault(skill);
        card.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, row.GetVal("icon", ""), canNull: true);
        card.Material = countImage.Material = held > 0 ? null : Material.Grey;
        nameText.Text = row.GetVal("name", "");
        numberText.Text = $"{held}";
        prizeText.Text = $"{prizeInfo[2]}";
        resoureIcon.Sprite = ZResTool.GetUserFieldSmallIcon(Money);
    }

    protected override void OnWake()
    {
        buyBt.AddListener(BuySkill, "Btn_SetOn");
        infoBT.AddListener(() => ZUITool.instance?.OpenToolDialog(skillId, infoBT.Object.Rect.GetCenterPos()));
    }

    void BuySkill()
    {
        if (!Player.UserFieldEnoughAndNeedDialog(Money, prizeInfo[2])) return;
        ZServer.instance?.CallWithoutMask("BuyPveSkills", (code, reply) =>
        {
            if (code != 0) return;
            ZUITool.instance?.ShowMessage(Language.Get(Bought));
            Player.SetCastleChallengeSpecialCard((reply as Hashtable)?["skills"]);
            Player.FlushUserInfo();
            if (this.IsLive()) Load(skillId);
        }, skillId);
    }
}
