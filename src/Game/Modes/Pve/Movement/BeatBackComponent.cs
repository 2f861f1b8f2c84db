using System.Numerics;

namespace Keepfall.Game;

/// <summary>A strong hit throws a monster back.</summary>
public sealed class BeatBackComponent : TSComponent
{
    /// <summary>The speed for damage between two multiples of the least that counts; -1 for no upper limit.</summary>
    readonly record struct BeatBackSpeed(float min, float max, float speed);

    /// <summary>Tag of units whose hits do it.</summary>
    const string Pushes = "击退";

    BeatBackSpeed[] Speeds = [];

    /// <summary>The way for each multiple of the least damage, and the longest way.</summary>
    float _beatBackDistanceRate, _beatBackMaxDistance;

    /// <summary>The least damage that counts, and that of the last time.</summary>
    float _beatBackHp, _oldHitHp;

    /// <summary>The share of the way over the share of the time.</summary>
    KeyedCurve beatBackTrail = new();

    /// <summary>Seconds of the pause after it, and of the present one.</summary>
    float cd, countTime;

    Vector3 originalPos;
    Vector2 way;
    float beatBackTime, beatBackTargetTime;

    /// <summary>It is being thrown back.</summary>
    public bool isBeatBack { get; private set; }

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        isBeatBack = false;
        countTime = _oldHitHp = 0;
    }

    /// <param name="backInfo">The pause, the way for each multiple, the least share of the full health, and the longest way, separated by commas.</param>
    public void SetData(string backInfo, string speedInfo, string animInfo, float maxHp)
    {
        if (ZMethodTool.Split(backInfo, ',', 0f) is not [var pause, var rate, var share, var longest])
            throw new FormatException($"a beat back has four numbers, not \"{backInfo}\"");
        (cd, _beatBackDistanceRate, _beatBackHp, _beatBackMaxDistance) = (pause, rate, share * maxHp, longest);
        Speeds = [.. speedInfo.Split('|').Select(static text => ZMethodTool.Split(text, ',', 0f)).Select(static n => new BeatBackSpeed(n[0], n[1], n[2]))];
        beatBackTrail = KeyedCurve.Parse(animInfo);
    }

    public void CheckBeatBack(NFHarmEvent harm)
    {
        if (isBeatBack || harm.value < _beatBackHp || countTime > 0 && harm.value <= _oldHitHp) return;
        if (harm.from is not { } from || from.unit.Live()?.trans is not { } motion || from.tags?.HasTag(Pushes) != true) return;
        _oldHitHp = harm.value;
        var strength = harm.value / _beatBackHp;
        var speed = Array.Find(Speeds, bracket => bracket.min <= strength && (bracket.max == -1 || strength < bracket.max)).speed;
        var distance = MathF.Min(strength * _beatBackDistanceRate, _beatBackMaxDistance);
        if (speed <= 0) return;
        originalPos = transform.Position;
        way = motion.speed.Unit() * distance;
        (beatBackTime, beatBackTargetTime) = (0, distance / speed);
        isBeatBack = true;
    }

    /// <summary>Moves on by a tick.</summary>
    public void Advance()
    {
        countTime -= TSWorld.baseUpdateTime;
        if (!isBeatBack || GetEntityComponent<HpComponent>() is { isDead: true }) return;
        var flight = GetEntityComponent<FlyTrackComponent>();
        flight?.Stop(SetFlyTrackType.BeatBack);
        beatBackTime += TSWorld.baseUpdateTime;
        isBeatBack = beatBackTime < beatBackTargetTime;
        transform.Position = originalPos + (way * (isBeatBack ? beatBackTrail.At(beatBackTime / beatBackTargetTime) : 1)).WithZ();
        if (isBeatBack) return;
        countTime = cd;
        flight?.Resume(SetFlyTrackType.BeatBack);
    }
}
