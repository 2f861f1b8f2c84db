using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A path of cubic curves through points.</summary>
public sealed class MyBezierLineStruct : INFSerializable
{
    const int PartsOfPoint = 7;
    const float Step = .01f;

    public float scale = 1;
    public List<BezierPoint> points = [];

    /// <summary>How long the curve behind each point is.</summary>
    public Dictionary<int, float> indexToLengthDic = [];

    public MyBezierLineStruct() { }

    public MyBezierLineStruct(float scale, IEnumerable<BezierPoint> points)
    {
        this.scale = scale;
        this.points.AddRange(points);
        Init();
    }

    /// <summary>From a text: the scale, then seven numbers for each point, with commas.</summary>
    public static MyBezierLineStruct? GetDataLine(string? bezierStr)
    {
        if (bezierStr is null) return null;
        var parts = Array.ConvertAll(bezierStr.Split(',', StringSplitOptions.RemoveEmptyEntries), text => float.Parse(text, CultureInfo.InvariantCulture));
        return new(parts is [var scale, ..] ? scale : 1, parts.Skip(1).Chunk(PartsOfPoint).Where(point => point.Length == PartsOfPoint).Select(BezierPoint.Of));
    }

    /// <summary>Measures it.</summary>
    public void Init()
    {
        indexToLengthDic.Clear();
        for (var i = 0; i < points.Count - 1; i++)
        {
            var length = 0f;
            var last = GetPos(points[i], points[i + 1], 0);
            for (var rate = Step; rate <= 1; rate += Step)
            {
                var next = GetPos(points[i], points[i + 1], rate);
                length += Vector3.Distance(last, next);
                last = next;
            }
            indexToLengthDic[i] = length;
        }
    }

    /// <summary>A place on the curve between two points.</summary>
    /// <param name="rate">From 0 to 1.</param>
    public Vector3 GetPos(BezierPoint from, BezierPoint to, float rate)
    {
        var t = Math.Clamp(rate, 0, 1);
        var (start, end) = (new Vector2(from.X, from.Y), new Vector2(to.X, to.Y));
        var (leaving, coming) = (start + new Vector2(from.handle2LocalX, from.handle2LocalY), end + new Vector2(to.handle1LocalX, to.handle1LocalY));
        var middle = Vector2.Lerp(leaving, coming, t);
        return Vector2.Lerp(Vector2.Lerp(Vector2.Lerp(start, leaving, t), middle, t), Vector2.Lerp(middle, Vector2.Lerp(coming, end, t), t), t).WithZ();
    }

    /// <summary>How the two handles of a point keep together while it is edited.</summary>
    public enum PointHandleType
    {
        自由,
        水平,
        镜像,
        固定,
        自由反向,
    }

    public sealed class BezierPoint : INFSerializable
    {
        public float X, Y;

        // Seen from the point: towards the one before it and towards the next.
        public float handle1LocalX, handle1LocalY, handle2LocalX, handle2LocalY;

        public PointHandleType handleType;

        public BezierPoint Clone() => (BezierPoint)MemberwiseClone();

        internal static BezierPoint Of(float[] parts) => new()
        {
            X = parts[0], Y = parts[1],
            handle1LocalX = parts[2], handle1LocalY = parts[3],
            handle2LocalX = parts[4], handle2LocalY = parts[5],
            handleType = (PointHandleType)parts[6],
        };
    }
}
