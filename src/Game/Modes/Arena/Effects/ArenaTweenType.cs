/*
 * Gives the curves of the effect tables as typed values numbered 1 to 37, each made by Convert.
 * Panels match a table's cell against this type and pass its Ease to the tween, so a cell of
 * another type fails the match and that motion isn't played. The numbers are the link between the
 * two types, and the names play no part in it.
 */
using DOzazuDezuded;

namespace Keepfall.Game;

/// <summary>The easing curves in the arena's effect tables. Their values are those of <see cref="Ease"/>.</summary>
public sealed class ArenaTweenType : RichEnum<int, ArenaTweenType>
{
    public static readonly ArenaTweenType Linear = Convert(1);
    /// <summary>
    /// From here to InOutBounce the curves come in threes, In, Out and InOut, so a family's three
    /// numbers follow each other: Quad has 5, 6 and 7.
    /// </summary>
    public static readonly ArenaTweenType InSine = Convert(2);
    public static readonly ArenaTweenType OutSine = Convert(3);
    public static readonly ArenaTweenType InOutSine = Convert(4);
    public static readonly ArenaTweenType InQuad = Convert(5);
    public static readonly ArenaTweenType OutQuad = Convert(6);
    public static readonly ArenaTweenType InOutQuad = Convert(7);
    public static readonly ArenaTweenType InCubic = Convert(8);
    public static readonly ArenaTweenType OutCubic = Convert(9);
    public static readonly ArenaTweenType InOutCubic = Convert(10);
    public static readonly ArenaTweenType InQuart = Convert(11);
    public static readonly ArenaTweenType OutQuart = Convert(12);
    public static readonly ArenaTweenType InOutQuart = Convert(13);
    public static readonly ArenaTweenType InQuint = Convert(14);
    public static readonly ArenaTweenType OutQuint = Convert(15);
    public static readonly ArenaTweenType InOutQuint = Convert(16);
    public static readonly ArenaTweenType InExpo = Convert(17);
    public static readonly ArenaTweenType OutExpo = Convert(18);
    public static readonly ArenaTweenType InOutExpo = Convert(19);
    public static readonly ArenaTweenType InCirc = Convert(20);
    public static readonly ArenaTweenType OutCirc = Convert(21);
    public static readonly ArenaTweenType InOutCirc = Convert(22);
    public static readonly ArenaTweenType InElastic = Convert(23);
    public static readonly ArenaTweenType OutElastic = Convert(24);
    public static readonly ArenaTweenType InOutElastic = Convert(25);
    public static readonly ArenaTweenType InBack = Convert(26);
    public static readonly ArenaTweenType OutBack = Convert(27);
    public static readonly ArenaTweenType InOutBack = Convert(28);
    public static readonly ArenaTweenType InBounce = Convert(29);
    public static readonly ArenaTweenType OutBounce = Convert(30);
    public static readonly ArenaTweenType InOutBounce = Convert(31);
    /// <summary>
    /// Flash has a plain form as well, so it takes four numbers, 32 to 35.
    /// </summary>
    public static readonly ArenaTweenType Flash = Convert(32);
    public static readonly ArenaTweenType InFlash = Convert(33);
    public static readonly ArenaTweenType OutFlash = Convert(34);
    public static readonly ArenaTweenType InOutFlash = Convert(35);
    public static readonly ArenaTweenType INTERNAL_Zero = Convert(36);
    public static readonly ArenaTweenType INTERNAL_Custom = Convert(37);

    public ArenaTweenType() { }

    ArenaTweenType(int value) : base(value) { }

    /// <summary>
    /// A bare cast that checks nothing: InOutQuad holds 7 and gives the Ease numbered 7. Changing a
    /// number above therefore changes the curve that is played.
    /// </summary>
    public Ease Ease => (Ease)Value;
}
