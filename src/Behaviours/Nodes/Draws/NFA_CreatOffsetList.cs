namespace Keepfall.Game;

/// <summary>Makes evenly spaced offsets on both sides of 0, nearest first: 0, d, -d for three; -d/2, d/2 for two.</summary>
public sealed class NFA_CreatOffsetList : NFListDecisionAction<float>
{
    [NFReads<float>(Needed = true)] public string? offsetValue;
    [NFReads<int>(Needed = true)] public string? count;

    protected override List<float> Decide()
    {
        var (spacing, length) = (Read<float>(offsetValue), Read<int>(count));
        var offset = int.IsEvenInteger(length) ? -spacing / 2 : 0;
        List<float> offsets = [];
        for (var i = 0; i < length; i++)
        {
            offset += spacing * (int.IsEvenInteger(i) ? -i : i);
            offsets.Add(offset);
        }
        return offsets;
    }
}
