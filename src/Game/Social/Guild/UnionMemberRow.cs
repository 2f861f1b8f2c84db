/*
 * Fills one row from a member's Hashtable, with an empty name, position 2 and 0 points where
 * values are missing; another type fails at the cast.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A member of a guild in a list.</summary>
public sealed class UnionMemberRow : TempBase
{
    public Label memberName = null!, position = null!, points = null!;

    public override void Load(object obj)
    {
        var member = (Hashtable)obj;
        memberName.Text = member.GetVal("name", "");
        position.Text = GamePara.GetUnionPosName(member.GetVal("position", 2));
        points.Text = member.GetVal("weiwang", 0).ToString();
    }
}
