using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A skill or castle part whose fragments a member asks for.</summary>
readonly record struct WantedCard(int Id)
{
    public bool IsSkill => Prize.GetTypeById(Id) != PrizeType.plugin;

    /// <summary>The item id of its fragments.</summary>
    public int Fragment => IsSkill ? Prize.SkillCards + Id : Id;

    public string Name => (IsSkill ? GamePara.GetSkillConfig(Id) : GamePara.GetCastleParts(Id)).GetVal("name", "");

    /// <summary>The fragments that the player has.</summary>
    public int Held => (IsSkill ? Player.GetUserMargeInfo(Id) : Player.GetCastComInfo(Id, canNull: true)).GetVal("fragments", 0);

    /// <summary>Loads the player's fragments again.</summary>
    public QelRequest Flush(Action then) => IsSkill ? Player.FlushMargeInfos(then) : Player.FlushCastleComs(then);
}
