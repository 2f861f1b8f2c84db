using System.Collections;

namespace Keepfall.Game;

/// <summary>Somebody's guild, with his position in it.</summary>
public sealed class GuildView : Component
{
    const int NoGuild = 93;

    public Image unionIcon = null!;
    public Label unionName = null!, position = null!, nullUnion = null!;

    /// <summary>Holds all but <see cref="nullUnion"/>.</summary>
    public SceneObject member = null!;

    /// <param name="guild">"name", "icon" and "members"; null or empty for somebody without one.</param>
    public void Load(Hashtable? guild, int userId)
    {
        var isMember = guild is { Count: > 0 };
        member.Active = isMember;
        nullUnion.Text = isMember ? "" : Language.Get(NoGuild);
        if (!isMember) return;
        unionName.Text = guild.GetVal("name", "");
        if (ZResTool.GetSprite(ZResTool.AtlasType.unionicon, guild.GetVal("icon", ""), canNull: true) is { } emblem) unionIcon.Sprite = emblem;
        var own = (HashtableTool.ToList<Hashtable>(guild!["members"]) ?? []).GetData(userId, "id");
        position.Text = GamePara.GetUnionPosName(own.GetVal("position", 0));
    }
}
