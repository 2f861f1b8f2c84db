/*
 * Answers the calls for likes and comments on skills. Each finds the skill's SkillTalk and reads
 * or changes it there; Row gives comments the shape the client gets, with the reader deciding
 * whether one shows as liked.
 */
namespace Keepfall.LocalServer;

/// <summary>Likes and comments on skills.</summary>
static class CommentCalls
{
    /// <summary>
    /// Also the longest range a client may ask for: 1 to 20 passes, 1 to 21 is refused.
    /// </summary>
    const int PageSize = 20;

    [Call]
    static object GetSkillBasePinglunDianzan(Player player, int skill)
    {
        var likes = SkillTalk.Of(player, skill).Likes;
        return new { dianzan = likes.Count, is_dianzan = likes.Contains(player.Id) ? 1 : 0 };
    }

    [Call]
    static object GetSkillPinglunDetail(Player player, int skill)
    {
        var talk = SkillTalk.Of(player, skill);
        // A missing own or hot comment becomes a row with empty content, not null.
        return new
        {
            my_pinglun = Row(player, talk.Comments.Find(comment => comment.Author == player.Id)),
            hot_pinglun = Row(player, talk.HotFor(player)),
            other_pinglun = GetSkillPinglunPage(player, skill, 1, PageSize),
        };
    }

    /// <param name="first">Ranks count from 1.</param>
    [Call]
    static object GetSkillPinglunPage(Player player, int skill, int first, int last)
    {
        Refuse.Unless(first >= 1 && last >= first && last - first < PageSize, "页码不对");
        // For 21 to 40 it skips 20 and takes 20, and the ranks count on from 21. Past the end the
        // page is short or empty.
        var page = SkillTalk.Of(player, skill).OthersFor(player).Skip(first - 1).Take(last - first + 1);
        return page.Select((comment, index) => Row(player, comment, first + index)).ToList();
    }

    /// <summary>For the comment pop-up, which asks about a hero. Heroes have no comments.</summary>
    [Call]
    static object GetComment(Player player, int target)
    {
        Refuse.Unless(Heroes.All.Contains(target), "没有这位英雄");
        return new { id = target };
    }

    /// <summary>
    /// Add does the liking and the check in one step: it returns false if the player's id is
    /// already in the set, so he counts once.
    /// </summary>
    [Call]
    static void DianzanSkill(Player player, int skill) => Refuse.Unless(SkillTalk.Of(player, skill).Likes.Add(player.Id), "已经点过赞了");

    [Call]
    static void PinglunSkill(Player player, int skill, string text) => SkillTalk.Of(player, skill).Write(player, text);

    /// <param name="type">Where the client listed the comment, which makes no difference here.</param>
    [Call]
    static void DianzanSkillPinglunContent(Player player, int skill, int id, int type)
    {
        var comment = SkillTalk.Of(player, skill).Comments.Find(comment => comment.Id == id) ?? throw new RefusedException("这条评论已经不在了");
        Refuse.Unless(comment.Likes.Add(player.Id), "已经点过赞了");
    }

    /// <summary>
    /// Rank stays 0 for comments shown outside a page. An author who can't be found gets an empty
    /// name.
    /// </summary>
    static object Row(Player reader, SkillTalk.Comment? comment, int rank = 0) => comment is null ? new { content = "" } : new
    {
        id = comment.Id,
        userid = comment.Author,
        name = reader.Realm.FindPlayer(comment.Author)?.Name ?? "",
        content = comment.Text,
        dianzan = comment.Likes.Count,
        is_dianzan = comment.Likes.Contains(reader.Id) ? 1 : 0,
        rank_id = rank,
    };
}
