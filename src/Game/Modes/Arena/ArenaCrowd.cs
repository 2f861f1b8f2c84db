using System.Numerics;

namespace Keepfall.Game;

/// <summary>The crowd of the stadium. A wave goes through it now and then, in a fight one after another, and it cheers when the fight is decided.</summary>
public sealed class ArenaCrowd : ArenaObjElement
{
    /// <summary>Groups side by side, which hop one after another.</summary>
    const int GroupsInTier = 3;

    const float HopHeight = 5, HopTime = .3f;

    /// <summary>Seconds from one wave to the next while nobody fights. With every third, some clap.</summary>
    const float Pause = 4;

    const int WavesToClap = 3;

    /// <summary>Tier by tier, from the left.</summary>
    public SceneObject[] groups = [];

    /// <summary>The height of each group now.</summary>
    float[] heights = [];

    /// <summary>Seconds since the wave began.</summary>
    float time;

    int waves;

    protected override void OnWake()
    {
        heights = new float[groups.Length];
        arenaMatchWidget.OnUpdateArenaData += Cheer;
    }

    protected override void OnDestroy() => arenaMatchWidget.OnUpdateArenaData -= Cheer;

    protected override void OnMotion()
    {
        var isFight = arenaMatchWidget.arenaData is { startFight: true };
        time += Time.Delta;
        if (time >= (isFight ? GroupsInTier * HopTime : Pause))
        {
            time = 0;
            if (!isFight && ++waves % WavesToClap == 0) Play("crowd-clap");
        }
        for (var i = 0; i < groups.Length; i++)
        {
            var hop = time / HopTime - i % GroupsInTier;
            var height = hop is > 0 and < 1 ? HopHeight * MathF.Sin(hop * MathF.PI) : 0;
            if (height == heights[i]) continue;
            groups[i].Transform.LocalPosition += new Vector3(0, height - heights[i], 0);
            heights[i] = height;
        }
    }

    /// <summary>Nobody hears it from a minimised window.</summary>
    static void Play(string sound)
    {
        if (Pictures.Output is not { Hidden: true }) ZSoundTool.PlaySound(sound);
    }

    void Cheer()
    {
        if (arenaMatchWidget.FightHasEnded) Play("crowd-cheer");
    }
}
