/*
 * Plays with a row of cards of which one is open and wide and the rest are narrow strips. Shown
 * sums up the state as the open card's number and the left edges of all cards. The tests click or
 * drag with the Hand, let the World run until the row is at rest and compare it again. How long
 * the hand takes, and whether it stops before letting go, decides between a pull and a flick.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

public sealed class CardRowTests : WidgetPageTest
{
    readonly MyScrollRect cards;

    public CardRowTests() => cards = Open("carousel").Child("cards")!.Get<MyScrollRect>()!;

    /// <summary>The number of the open card, and the left edges of all from the view's.</summary>
    (int, string) Shown => (cards.currentSkill.Index, string.Join(' ', cards.content.Object.Children.ToArray().Select(card =>
        MathF.Round(cards.content.AnchoredPosition.X + card.Rect.AnchoredPosition.X - 2.5f))));

    [Fact]
    public void A_click_on_an_edge_opens_the_card()
    {
        // Narrow cards are 114 apart and the open one takes 511, from 109 to 620. When at rest in
        // these tests the open card's edge is at 109, with one strip visible to its left.
        Assert.Equal((1, "-5 109 620 734 848 962"), Shown);
        Hand.Click(cards.content.Object.Child(4).Child("icon")!);
        World.RunFrame(.02);
        // The row goes from 1 to 4 by way of the cards between, so right after the click it is at
        // 2.
        Assert.Equal(2, Shown.Item1);
        World.RunFor(1);
        Assert.Equal((4, "-347 -233 -119 -5 109 620"), Shown);
        // Covered by the open card, but its edge is still seen.
        Hand.Click(cards.content.Object.Child(3).Child("icon")!);
        World.RunFor(1);
        Assert.Equal((3, "-233 -119 -5 109 620 734"), Shown);
    }

    [Fact]
    public void Pulling_squeezes_the_open_card_and_then_opens_its_neighbour()
    {
        var (open, next) = (cards.currentSkill, cards.content.Object.Child(2));
        Hand.Drag(open, new(-50, 0));
        // The open card is 506 wide and shrinks by the 50 pulled, and its neighbour follows the
        // hand. The comparer allows 2 units, as the hand's path is not exact.
        Assert.Equal((1 - 50 / 506f, 620 - 50),
            (open.Transform.LocalScale.X, MathF.Round(cards.content.AnchoredPosition.X + next.Rect.AnchoredPosition.X - 2.5f)),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) < .01f && MathF.Abs(a.Item2 - b.Item2) < 2);
        // Holding still before letting go takes the speed out of the pull, so distance alone
        // decides: 50 springs back, 130 opens the next card.
        World.RunFor(.2);
        Hand.Release();
        World.RunFor(1);
        Assert.Equal((1, "-5 109 620 734 848 962"), Shown);

        Hand.Drag(open, new(-130, 0), 1);
        World.RunFor(.2);
        Hand.Release();
        World.RunFor(1);
        Assert.Equal(2, Shown.Item1);
        Assert.All(cards.content.Object.Children.ToArray(), card => Assert.Equal(Vector3.One, card.Transform.LocalScale));
    }

    [Fact]
    public void A_flick_goes_further_than_the_hand()
    {
        Hand.Drag(cards.currentSkill, new(-150, 0), .08f);
        Hand.Release();
        World.RunFor(1);
        // Let go in full motion, 150 units carry the row two or three cards on, where the slow
        // pull of 130 managed one. The exact card is left open.
        Assert.InRange(Shown.Item1, 3, 4);
    }
}
