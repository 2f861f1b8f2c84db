namespace Keepfall.ContentBuilder;

/// <summary>Frequencies, written as hertz or as notes: 440 is "A4", a half tone above "A#4".</summary>
static class Pitch
{
    const string Notes = "C D EF G A B";

    /// <summary>One pitch, or two to glide from one to the other.</summary>
    public static (float From, float To) ReadGlide(DataNode node)
    {
        if (node.IsList)
            return node.Items is [var from, var to] ? (Read(from), Read(to)) : throw new ContentException("a glide has two pitches", node.Line);
        var pitch = Read(node);
        return (pitch, pitch);
    }

    public static float Read(DataNode node)
    {
        if (node.IsText) return Parse(node.Text, node.Line);
        return node.Number is > 0 and < 20000 and var frequency ? frequency : throw new ContentException("a pitch lies between 0 and 20000 hertz", node.Line);
    }

    public static float Parse(ReadOnlySpan<char> note, int line)
    {
        var step = note.Length is 2 or 3 && note[0] != ' ' ? Notes.IndexOf(note[0]) : -1;
        if (step < 0 || !char.IsAsciiDigit(note[^1]) || (note.Length == 3 && note[1] is not ('#' or 'b')))
            throw new ContentException($"\"{note}\" is no note like C4, F#5 or Bb3", line);
        var shift = note.Length < 3 ? 0 : note[1] == '#' ? 1 : -1;
        return 440 * MathF.Pow(2, (step + shift - 9 + 12 * (note[^1] - '4')) / 12f);
    }
}
