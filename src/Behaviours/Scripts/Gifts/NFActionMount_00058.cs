using System.Numerics;

namespace Keepfall.Game;

/// <summary>At "randomPos" draws vertical lines at tenths of the screen's width, left and right in turn, and never twice the same on one side.</summary>
[Needs("生成总数", "发射位置集合", "目标位置集合")]
public sealed class NFActionMount_00058 : UnitScript
{
    const int Slots = 9, MiddleSlot = 5;
    const float Reach = 15;

    protected override void Notice(string name, NFActionTree tree)
    {
        // Also for a storm that is destroyed in its first step: its tree still goes on to read the lists.
        if (name != "randomPos" || Need<RandomSeed>(tree, "随机种子")?.random is not { } random || NFCamera.current is not { } camera) return;
        List<Vector3> launches = [];
        Span<int> last = [0, 0];
        for (var i = 0; i < Need<int>("生成总数"); i++)
        {
            int slot;
            do slot = random.Next(Slots) + 1;
            while (slot == last[i % 2] || (i % 2 == 0 ? slot >= MiddleSlot : slot <= MiddleSlot));
            last[i % 2] = slot;
            launches.Add(new(camera.cam.ViewportToWorld(new(slot / 10f, 0)).X, Reach, 0));
        }
        unit.SetP("发射位置集合", launches);
        unit.SetP("目标位置集合", launches.ConvertAll(static launch => launch.SetY(-Reach)));
    }
}
