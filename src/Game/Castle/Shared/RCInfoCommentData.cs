using System.Collections;

namespace Keepfall.Game;

/// <summary>A comment on a shared castle.</summary>
public sealed record RCInfoCommentData(Hashtable data, SkillCommonetType type)
{
    public int UserId => data.GetVal("userid", 0);
}
