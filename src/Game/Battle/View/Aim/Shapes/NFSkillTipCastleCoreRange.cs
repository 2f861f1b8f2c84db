namespace Keepfall.Game;

/// <summary>A range effect that snaps to the lanes of the castle-core mode. Fields: its name, and the lanes as digits; 9 is anywhere.</summary>
public sealed class NFSkillTipCastleCoreRange(AssistData data, NFRole hero) : NFSkillTipRange(Checked(data), hero, FirstSegment(data).Field(0))
{
    const char Anywhere = '9';

    /// <summary>World y of the lanes' middles and of their edges, from the bottom up.</summary>
    static readonly float[] Middles = [-2.2f, 1.73f, 5.6f], Edges = [-4.43f, -.4f, 3.68f, 7.65f];

    readonly string paths = FirstSegment(data).Field(1);

    /// <summary>The nearest open lane at or below the point, else the nearest above it.</summary>
    protected override float SnapY(float y)
    {
        if (paths.Contains(Anywhere)) return Math.Clamp(y, Edges[0], Edges[^1]);
        for (var lane = Middles.Length - 1; lane >= 0; lane--)
            if (IsOpen(lane) && y >= Edges[lane]) return Middles[lane];
        for (var lane = 0; lane < Middles.Length; lane++)
            if (IsOpen(lane)) return Middles[lane];
        return y;
    }

    static AssistData Checked(AssistData data) => FirstSegment(data).Field(1).All(char.IsAsciiDigit) ? data : throw new FormatException("lanes are digits");

    bool IsOpen(int lane) => paths.Contains((char)('0' + lane));
}
