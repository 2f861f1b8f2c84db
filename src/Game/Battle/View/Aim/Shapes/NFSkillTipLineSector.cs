using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A fan between two straight edges, which may open or close while the skill charges. Field: the edge's angle in degrees.</summary>
/// <param name="maxStorageTime">Seconds to the full charge.</param>
public sealed class NFSkillTipLineSector(AssistData data, NFRole hero, float maxStorageTime)
    : NFSkillTipBase(data, hero, data.Flag(STOPATROLE), data.Flag(STOPATSERVANT))
{
    readonly float[] angles = Array.ConvertAll(data.Edges(exactly: false), static edge => edge.Number(0));
    readonly float startTime = QelFixedUpdateManager.time;

    protected override void Draw()
    {
        Path0.Clear();
        Path0.Add((StartPos + Direction(angles[0]) * GamePara.assistLength).WithZ());
        Path1.Clear();
        Path1.Add((StartPos + Direction(angles[1]) * GamePara.assistLength).WithZ());
        DrawFan();
        if (Penetration <= 0) return;
        for (var ray = 0; ray <= Steps; ray++) FollowRay(StartPos, Direction(float.Lerp(angles[0], angles[1], Share(ray))));
    }

    float GetStorageAngleRate(float angle) =>
        maxStorageTime > 0 ? VectorMaths.Lerp(angle, angle * Data.Tag(STORAGEANGLERATE, 1), (QelFixedUpdateManager.time - startTime) / maxStorageTime) : angle;

    Vector2 Direction(float angle) => (TargetPos - StartPos).Unit().Rotate(Side * GetStorageAngleRate(angle), Vector3.UnitZ);
}
