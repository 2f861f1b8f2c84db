using System.Runtime.CompilerServices;
using System.Text;

namespace Keepfall.Game;

/// <summary>Interpolated string handler for trace lines; formats nothing unless the tree's logging is on.</summary>
[InterpolatedStringHandler]
readonly struct TraceLine
{
    readonly StringBuilder? text;

    public TraceLine(int literalLength, int formattedCount, NFActionTree tree, out bool wanted)
    {
        wanted = tree.needLog;
        if (wanted) text = new(literalLength + formattedCount * 8);
    }

    public void AppendLiteral(string part) => text!.Append(part);

    public void AppendFormatted<T>(T value) => text!.Append(value);

    public override string ToString() => text!.ToString();
}
