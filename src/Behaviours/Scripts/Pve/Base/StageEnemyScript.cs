using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of the scripts that lead the enemies of a stage frame by frame. What they do rests while the unit's logic is stopped.</summary>
public abstract class StageEnemyScript : UnitScript<NFHarmableUnit>
{
    /// <summary>Null for units without a rig.</summary>
    protected Skeleton? rig { get; private set; }

    protected NFTransform? motion => unit.trans;

    protected Vector3 Place
    {
        get => unit.Transform.Position;
        set => unit.PlaceAt(value);
    }

    protected bool IsAlive => unit.hp > 0;

    /// <summary>Null while the player has no hero in the fight.</summary>
    protected static NFRole? Hero => NFController.current?.role.Live();

    protected override void Wake() => rig = Object.FindBelow<Skeleton>(inactiveToo: true);

    /// <summary>Runs a body frame by frame, from the next one on. It may yield others to wait for them, and null for a frame.</summary>
    protected Routine? Act(IEnumerator body) => RunFrames(Nested.Steps(body, () => unit.PauseRoutine));

    /// <summary>Stops the routine in the field and begins another in its place.</summary>
    protected void Act(ref Routine? routine, IEnumerator body)
    {
        routine?.Stop();
        routine = Act(body);
    }

    protected static IEnumerator Seconds(float seconds)
    {
        for (var left = seconds; left > 0; left -= Time.Delta) yield return null;
    }

    /// <summary>Waits, but not longer than the unit lives.</summary>
    protected IEnumerator SecondsOfLife(float seconds)
    {
        for (var left = seconds; left > 0 && IsAlive; left -= Time.Delta) yield return null;
    }

    /// <summary>Plays the sounds that the unit's row lists under "Record" with this tag.</summary>
    protected void PlaySounds(string tag)
    {
        try
        {
            foreach (var sound in unit.GetSound(NFResType.Record, tag)) ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);
        }
        catch (AssetException e)
        {
            Log.Error($"单位类型{unit.templateId}的启动音效播放失败.\r\n{e}");
        }
    }
}
