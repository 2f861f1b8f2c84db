using System.Collections;

namespace Keepfall.Game;

/// <summary>What the player owns beyond the counters of the user record.</summary>
public sealed partial class ZUserData
{
    /// <summary>By "titleid".</summary>
    public Dictionary<int, Hashtable> titleDic { get; private set; } = [];

    /// <summary>The skins that are unlocked, and the one that each hero wears.</summary>
    public HashSet<int> unlockedSkins { get; } = [];
    public Dictionary<int, int> heroSkins { get; } = [];

    /// <summary>The chests for rank points that were claimed.</summary>
    public HashSet<int>? awardStatus;

    public int GetHeroWearSkin(int heroId) => heroSkins.TryGetValue(heroId, out var skin) ? skin : GamePara.GetHeroDefualtSkin(heroId).GetVal("id", 0);

    public QelRequest? FlushTitleDatas(Action? then = null) => Load("GetUserTitle", data => titleDic = ById(data, "titleid"), then);
}
