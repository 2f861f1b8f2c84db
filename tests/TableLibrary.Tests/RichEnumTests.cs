/*
 * Tests enumerations whose values are shared objects wrapping a plain value. Moment declares two
 * of them through Convert, and the tests look them up, make further ones and compare them. Made
 * values stay in static state, so the order of the steps matters.
 */
namespace DOzazuDezuded.Tests;

public sealed class RichEnumTests
{
    sealed class Moment : RichEnum<int, Moment>
    {
        [Description("出现")] public static readonly Moment Enter = Convert(3);
        public static readonly Moment Leave = Convert(1);

        Moment(int value) : base(value)
        {
        }
    }

    [Fact]
    public void Declared_values_have_names_and_others_are_made_when_needed()
    {
        // Values are sorted by number, not by declaration. This must run before 9 is made, because
        // made values join the list and raise its length to 3.
        Assert.Equal([Moment.Leave, Moment.Enter], Moment.Values);
        Assert.Equal(("Enter", "出现", "Leave"), (Moment.Enter.Name, Moment.Enter.Description, Moment.Leave.Description));
        Assert.Same(Moment.Enter, Moment.Convert(3));
        // Parse ignores case, while Convert needs the exact name.
        Assert.Same(Moment.Enter, Moment.Parse("enter"));
        Assert.Null(Moment.Convert("enter"));
        // TryConvert only looks up; Convert makes the missing value and returns the same object
        // from then on.
        Assert.False(Moment.TryConvert(9, out _));
        var made = Moment.Convert(9);
        Assert.Same(made, Moment.Convert(9));
        Assert.Equal(("_Default", null, 3), (made.Name, made.Description, Moment.Values.Length));
        Assert.Same(RichEnum.GetDefaultValue(typeof(Moment)), Moment.Convert(0));
        Assert.Null(RichEnum.GetDefaultValue(typeof(string)));
    }

    [Fact]
    public void Values_compare_by_their_plain_values()
    {
        Assert.True(Moment.Enter.Equals(3));
        // The same number in another enumeration is not equal.
        Assert.False(Moment.Enter.Equals((object)ItemTypeEnum.Convert(3)));
        // Null counts as the greater side, so it sorts last.
        Assert.Equal((1, -1, -1), (Moment.Enter.CompareTo(Moment.Leave), Moment.Enter.CompareTo(null), Moment.Enter.Compare(null, null)));
        Assert.Equal((ItemTypeEnum.Enemy, 10100), (ItemTypeEnum.Convert(2000), ItemTypeEnum.Convert("PowerDrug")!.Value));
    }
}
