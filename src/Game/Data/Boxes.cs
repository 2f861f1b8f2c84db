namespace Keepfall.Game;

/// <summary>Shared boxes of the values that data holds most, so that reading or looking up one allocates nothing.</summary>
static class Boxes
{
    const int LowestInt = -16;

    static readonly object True = true;
    static readonly object False = false;
    static readonly object[] Bytes = [.. Enumerable.Range(0, 256).Select(n => (object)(byte)n)];
    static readonly object[] Ints = [.. Enumerable.Range(LowestInt, 1040).Select(n => (object)n)];

    public static object Of(bool value) => value ? True : False;

    public static object Of(byte value) => Bytes[value];

    public static object Of(int value)
    {
        var index = (uint)(value - LowestInt);
        return index < (uint)Ints.Length ? Ints[index] : value;
    }
}
