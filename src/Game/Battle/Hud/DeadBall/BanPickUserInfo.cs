using System.Collections;

namespace Keepfall.Game;

/// <summary>One player's banner with the skills picked so far.</summary>
public sealed class BanPickUserInfo : Component
{
    public Image head = null!, frame = null!;
    public Label playerName = null!;

    /// <summary>Dims the banner while it is the other player's turn.</summary>
    public SceneObject cantSelectMask = null!;

    public DBallBPUserSkillItem[] dBallBpUserSkillItems = [];

    readonly List<int> userSkills = [];

    [RunTime] public int userId { get; private set; }

    public void Init()
    {
        userSkills.Clear();
        foreach (var slot in dBallBpUserSkillItems) slot.Load(0);
    }

    public void Load(Hashtable userData)
    {
        Init();
        userId = userData.GetVal("userid", 0);
        DeadBallInfo.Of(userData.GetVal("name", "")!, userData.GetVal("head", "")!, userData.GetVal("headbox", 0)).Show(head, frame, playerName);
    }

    /// <summary>Ignored once every slot is taken.</summary>
    public void SetUserSkill(int id)
    {
        if (userSkills.Count == dBallBpUserSkillItems.Length) return;
        dBallBpUserSkillItems[userSkills.Count].Load(id);
        userSkills.Add(id);
    }

    public IReadOnlyList<int> GetUserSkills() => userSkills;
}
