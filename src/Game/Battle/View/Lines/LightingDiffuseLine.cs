using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lightning between two objects while it is shown: flickering lines appear at random intervals, bow outwards and vanish.</summary>
public sealed class LightingDiffuseLine : ComponentPool<Line>
{
    /// <param name="Bow">How far the curve's control point has moved out at the end of the line's life.</param>
    /// <param name="Range">Where the control point lies between start (0) and target (1).</param>
    readonly record struct Bolt(Line Line, Vector3 Bow, float Range, float Born, float Life);

    readonly List<Bolt> bolts = [];
    Vector3 start, target;
    float nextBolt;

    /// <summary>Each line is a copy of its object.</summary>
    public Line LRTemplate = null!;

    public Transform? startTrans, targetTrans;

    /// <summary>Seconds between two new lines.</summary>
    public float minCreateTime, maxCreateTime = 1;

    public int maxLineCount = 20;

    /// <summary>How far a line bows out, as a share of the distance between the ends.</summary>
    public float diffuseRateMin = .2f, diffuseRateMax = .4f;

    /// <summary>Where the bow lies, as a share of the way from the start.</summary>
    public float rangeMin = .5f, rangeMax = .5f;

    /// <summary>Seconds that a line lives.</summary>
    public float diffuseTimeMin = 1, diffuseTimeMax = 3;

    /// <summary>Jitter of the inner points, as a share of the distance between the ends.</summary>
    public float noiseMin = .01f, noiseMax = .05f;

    public float lineWidth = 1;

    /// <summary>Segments of each line.</summary>
    public int lineSubsection = 10;

    protected override void OnWake() => Prepare(() =>
    {
        var copy = LRTemplate.Object.Copy(Object);
        copy.Active = true;
        return copy.Get<Line>()!;
    });

    protected override void OnEnable() => nextBolt = Time.Now + Draw(minCreateTime, maxCreateTime);

    protected override void OnDisable()
    {
        foreach (var bolt in bolts) Push(bolt.Line);
        bolts.Clear();
    }

    protected override void OnFrame()
    {
        start = startTrans.Live()?.Position ?? start;
        target = targetTrans.Live()?.Position ?? target;
        if (Time.Now >= nextBolt && bolts.Count < maxLineCount && lineSubsection > 0 && startTrans.IsLive() && targetTrans.IsLive()) AddBolt();
        for (var i = bolts.Count - 1; i >= 0; i--)
        {
            var bolt = bolts[i];
            if (Time.Now - bolt.Born < bolt.Life)
            {
                Shape(bolt);
                continue;
            }
            Push(bolt.Line);
            bolts.RemoveAt(i);
        }
    }

    /// <summary>A random value between the two; their average when they are the wrong way round.</summary>
    static float Draw(float min, float max) => min > max ? (min + max) / 2 : Rng.Range(min, max);

    void AddBolt()
    {
        var way = (target - start).Unit();
        var across = Vector3.Cross(way.Y == 0 && way.Z == 0 ? Vector3.UnitZ : Vector3.UnitX, way).Rotate(Rng.Range(0, 360), way).Unit();
        var line = Pop();
        line.Width = lineWidth;
        var bow = across * Vector3.Distance(start, target) * Draw(diffuseRateMin, diffuseRateMax);
        bolts.Add(new(line, bow, Draw(rangeMin, rangeMax), Time.Now, Draw(diffuseTimeMin, diffuseTimeMax)));
        nextBolt = Time.Now + Draw(minCreateTime, maxCreateTime);
    }

    void Shape(in Bolt bolt)
    {
        var control = Vector3.Lerp(start, target, bolt.Range) + bolt.Bow * ((Time.Now - bolt.Born) / bolt.Life);
        var distance = Vector3.Distance(start, target);
        var points = bolt.Line.Points;
        points.Clear();
        points.Add(start);
        for (var i = 1; i < lineSubsection; i++)
        {
            var share = (float)i / lineSubsection;
            var jitter = new Vector3(Rng.Unit, Rng.Unit, Rng.Unit).Unit() * Draw(noiseMin, noiseMax) * distance;
            points.Add(Vector3.Lerp(Vector3.Lerp(start, control, share), Vector3.Lerp(control, target, share), share) + jitter);
        }
        points.Add(target);
        bolt.Line.Changed();
    }
}
