using static Keepfall.Game.FightDataStruct;

namespace Keepfall.Game;

/// <summary>One side of a fight that is put together by hand, for tests and tools.</summary>
/// <param name="Deck">Skill ids separated by commas, beside the hero's own skills; the first slot is the legendary skill or 0.</param>
/// <param name="Castle">A layout text.</param>
/// <param name="Level">Level of the hero and the castle.</param>
public sealed record Duelist(int Hero = 100005, string Deck = "0", string Castle = CastleData.NoParts, int Level = 1)
{
    public const int LeftUserId = 1, RightUserId = -1;

    /// <summary>The level of all skills and castle parts.</summary>
    public int CardLevel { get; init; } = 1;

    public int Skin { get; init; }

    /// <summary>The rank points, which decide what the flying pig brings. With 0 on the left, the player's own best do.</summary>
    public int Prestige { get; init; }

    /// <summary>The skills on the three buttons at the start, separated by commas; empty for those of the hero's row.</summary>
    public string Buttons { get; init; } = "";

    /// <summary>Difficulty of the computer player, 1 to 6; with 0 the hero stands still.</summary>
    public int Difficulty { get; init; }

    /// <summary>All skill ids, those on the buttons first.</summary>
    public int[] SkillIds => [.. ZMethodTool.Split($"{Buttons},{Deck}", ',', 0).Where(static id => id != 0)];

    /// <summary>Each kind of part in the castle once.</summary>
    public int[] PartIds => [.. CastleItem.AllAt(CardLevel, Castle).Select(static part => part.comid).Order()];

    /// <summary>The setup of a standalone fight: the player on the left, a computer player on the right.</summary>
    public static FightDataStruct Setup(Duelist left, Duelist right, string type = GamePara.FIGHT_TYPE_SINGLE, int playerId = LeftUserId)
    {
        var rank = left.Prestige > 0 ? GamePara.GetDuanWei(left.Prestige) : -1;
        var data = new FightDataStruct { type = type, duanwei = rank, npcIds = [RightUserId], castleL = left.ToCastle(), castleR = right.ToCastle() };
        left.AddTo(data, new() { id = playerId, team = UserData.LeftTeam, name = "蓝方" });
        right.AddTo(data, new() { id = RightUserId, team = UserData.RightTeam, name = "红方", isNpc = true });
        return data;
    }

    /// <summary>The setup of a fight in which nobody is on the other side yet.</summary>
    public FightDataStruct Alone(string type)
    {
        var data = new FightDataStruct { type = type, duanwei = -1, castleL = ToCastle() };
        AddTo(data, new() { id = LeftUserId, team = UserData.LeftTeam, name = "蓝方" });
        return data;
    }

    /// <summary>Puts the player on the right, with his castle.</summary>
    public static void SwapSides(FightDataStruct data)
    {
        foreach (var user in data.users.Values) user.team = user.team == UserData.LeftTeam ? UserData.RightTeam : UserData.LeftTeam;
        (data.castleL, data.castleR) = (data.castleR, data.castleL);
    }

    void AddTo(FightDataStruct data, UserData user)
    {
        var formation = new FormationData { roleid = Hero, skills = Deck, skin = Skin, rolelv = Level, originalskills = Buttons, nandu = Difficulty };
        user.weiwang = Prestige;
        if (Difficulty > 0) formation.AI_Type = 1;
        var known = GamePara.GetNFConfig(NFAssetType.Roles, $"{Hero}", canNull: true) is not null;
        data.Add(user, formation, SkillItemData.AllAt(CardLevel, Deck, known ? formation.originalskills : ""));
    }

    CastleData ToCastle() => new()
    {
        level = Level,
        test_com = Castle,
        com_tb = Array.FindAll(CastleItem.AllAt(CardLevel, Castle), part => GamePara.castle_parts.ContainsKey(part.comid)),
    };
}
