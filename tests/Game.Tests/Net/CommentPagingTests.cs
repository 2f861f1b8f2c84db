/*
 * Opens a skill's comments in a list that loads page by page, and scripts a pointer that drags and
 * wheels it to its end. Loaded rows are worked out from the height of the content, because the
 * list builds objects for a few of them at a time.
 */
using System.Numerics;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class CommentPagingTests : LoopbackTest
{
    const int Volley = 20010, Authors = 45;

    [Fact]
    public void Pulling_and_wheeling_to_the_end_fetch_the_following_pages()
    {
        // One comment from each of 45 players makes pages of 20, 20 and 5.
        for (var i = 0; i < Authors; i++) new TestPlayer(Peers.Server, $"author{i}").Call("PinglunSkill", Volley, $"第{i}条");
        Login();
        var comments = Ui.Open<SkillInfoDialog>()!.commentDailog;
        var (list, hand) = (comments.commentList, new PointerScript());
        comments.Resize(400, mayWrite: true);
        comments.Open(Volley);
        Until(() => Rows() == 20 && World.Find<ZWaitingMask>() is null, "the first page");
        World.RunFor(1);

        // An answer that comes late puts the list back to its start.
        Until(() => Pull() == "松手获取更多", "the offer of more");
        Assert.Equal(20, Rows());
        hand.Release();
        Until(() => Rows() == 40, "the second page");

        Until(() => World.Find<ZWaitingMask>() is null, "the end of the wait");
        hand.Turn(list.Object, -40);
        Until(() => Rows() == Authors, "the last page");
        // At most 8 row objects may exist for the 45 rows.
        Assert.InRange(list.Object.FindAllBelow<SkillCommentMessage>().Count, 1, 8);

        string Pull()
        {
            // Until repeats Pull, so a drag left over from the last try has to end first.
            hand.Release();
            // Puts the list 20 units before its end; ten steps of 25 then drag it well past.
            list.Content.AnchoredPosition = new(0, list.Content.Size.Y - list.Object.Rect.Size.Y - 20);
            var place = PointerScript.PlaceOf(list.Object);
            hand.Press(place);
            for (var step = 1; step <= 10; step++) hand.MoveTo(place + new Vector2(0, 25 * step));
            World.RunFrame(.02);
            return comments.flushController.flushDataTip.Text;
        }

        // Each row takes the template's height plus the spacing.
        int Rows() => (int)MathF.Round(list.Content.Size.Y / (list.ItemTemplate!.Size.Y + list.Spacing.Y));
    }

    [Fact]
    public void The_comment_pop_up_names_the_hero_that_the_server_knows()
    {
        Login();
        Ui.OpenComment(Heroes.First);
        Until(() => World.Find<CommentPanel>() is not null, "the pop-up");
        Assert.Contains("青叶", World.Find<CommentPanel>()!.nameTip.Text);
    }
}
