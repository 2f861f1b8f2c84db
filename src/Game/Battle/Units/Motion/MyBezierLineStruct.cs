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

    /// <summary>The length of each segment, measured by <see cref="Init"/>. It isn't kept up to date when the points change.</summary>
    public Dictionary<int, float> indexToLengthDic = [];

    public MyBezierLineStruct() { }

    public MyBezierLineStruct(float scale, IEnumerable<BezierPoint> points)
    {
        this.scale = scale;
        this.points.AddRange(points);
        Init();
    }

    public float AllLength => indexToLengthDic.Values.Sum();

    public Vector2 StartToEnd => points is [var first, .., var last] ? new(last.X - first.X, last.Y - first.Y) : default;

    public float StartEndLength => StartToEnd.Length();

    /// <summary>Parses comma-separated numbers: the scale, then seven for each point.</summary>
    public static MyBezierLineStruct? GetDataLine(string? bezierStr)
    {
        if (bezierStr is null) return null;
        var parts = Numbers(bezierStr);
        return new(parts is [var scale, ..] ? scale : 1, parts.Skip(1).Chunk(PartsOfPoint).Where(point => point.Length == PartsOfPoint).Select(BezierPoint.Of));
    }

    /// <summary>The text that <see cref="GetDataLine"/> reads.</summary>
    public static string GetDataString(MyBezierLineStruct bezierLine) =>
        string.Join(',', [bezierLine.scale.ToString(CultureInfo.InvariantCulture), .. bezierLine.points.Select(static point => point.ToString())]);

    /// <summary>Parses the older text form: nine numbers for each point, its position and its two handles in absolute coordinates.</summary>
    public static MyBezierLineStruct ChangeOldDataLine(string bezierStr)
    {
        var numbers = Numbers(bezierStr);
        if (numbers.Length < 3) throw new FormatException($"no path: {bezierStr}");
        return new(1, numbers.Chunk(9).Take(numbers.Length / 10).Select(static n =>
            BezierPoint.Of([n[0], n[1], n[3] - n[0], n[4] - n[1], n[6] - n[0], n[7] - n[1], 0])));
    }

    /// <param name="deep">Copies the points; else the two paths share them.</param>
    public static void CopyFrom(MyBezierLineStruct used, MyBezierLineStruct fromData, bool deep)
    {
        used.scale = fromData.scale;
        used.points = deep ? fromData.points.ConvertAll(static point => point.Clone()) : fromData.points;
        used.Init();
    }

    /// <summary>A point of the quadratic curve with the control point <paramref name="change"/>. Past the end the parabola goes on.</summary>
    public static Vector3 BezierHandle(float time, Vector3 startPos, Vector3 change, Vector3 endPos, float allTime)
    {
        var u = time / allTime;
        return startPos * ((1 - u) * (1 - u)) + change * (2 * u * (1 - u)) + endPos * (u * u);
    }

    /// <summary>The length of one segment; 0 when there is none of that index.</summary>
    public float Length(int index) => indexToLengthDic.GetValueOrDefault(index);

    public void StretchCurve(Vector2 stretch) => Map(vector => vector * stretch);

    public void MirrorX() => StretchCurve(new(-1, 1));

    public void MirrorY() => StretchCurve(new(1, -1));

    /// <summary>Counter-clockwise about the origin, in degrees.</summary>
    public void Rotate(float angle) => Map(vector => vector.Rotate(angle, Vector3.UnitZ));

    /// <summary>Moves the path so that it starts at the origin.</summary>
    public void Normalize()
    {
        if (points is not [{ X: var x, Y: var y }, ..]) return;
        foreach (var point in points) (point.X, point.Y) = (point.X - x, point.Y - y);
    }

    /// <summary>Samples the path about every <paramref name="posLength"/> world units. The last sample normally lies short of the end.</summary>
    /// <param name="checkOffset">Gives the offsets from sample to sample instead of the positions.</param>
    /// <param name="repeair">With offsets: appends one that leads back to the start.</param>
    public List<Vector3> GetPosList(float posLength, bool checkOffset = false, bool repeair = false)
    {
        if (!(posLength > 0)) return [];
        var positions = Sample(posLength);
        if (!checkOffset) return positions;
        var offsets = PathOffsets.Between(positions);
        if (repeair) offsets.Add(-offsets.Aggregate(Vector3.Add));
        return offsets;
    }

    /// <summary>Measures the segments.</summary>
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

    internal static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split(',', StringSplitOptions.RemoveEmptyEntries), static number => float.Parse(number, CultureInfo.InvariantCulture));

    List<Vector3> Sample(float posLength)
    {
        List<Vector3> samples = [];
        if (points.Count < 2) return samples;
        var total = AllLength;
        var (reached, before) = (0f, 0f);
        for (var i = 0; i < points.Count - 1; i++)
        {
            var share = Length(i) / total;
            while (share > 0 && reached <= before + share)
            {
                samples.Add(GetPos(points[i], points[i + 1], (reached - before) / share));
                reached += posLength / total;
                if (reached >= 1) return samples;
            }
            before += share;
        }
        samples.Add(GetPos(points[^2], points[^1], 1));
        return samples;
    }

    /// <summary>Applies a linear map to all positions and handles.</summary>
    void Map(Func<Vector2, Vector2> map)
    {
        foreach (var point in points)
        {
            Apply(ref point.X, ref point.Y);
            Apply(ref point.handle1LocalX, ref point.handle1LocalY);
            Apply(ref point.handle2LocalX, ref point.handle2LocalY);
        }

        void Apply(ref float x, ref float y)
        {
            var mapped = map(new(x, y));
            (x, y) = (mapped.X, mapped.Y);
        }
    }

    /// <summary>How an editor keeps the two handles of a point aligned.</summary>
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

        // Relative to the point: handle 1 towards the previous point, handle 2 towards the next.
        public float handle1LocalX, handle1LocalY, handle2LocalX, handle2LocalY;

        public PointHandleType handleType;

        public BezierPoint Clone() => (BezierPoint)MemberwiseClone();

        public override string ToString() =>
            string.Create(CultureInfo.InvariantCulture, $"{X},{Y},{handle1LocalX},{handle1LocalY},{handle2LocalX},{handle2LocalY},{(int)handleType}");

        internal static BezierPoint Of(float[] parts) => new()
        {
            X = parts[0], Y = parts[1],
            handle1LocalX = parts[2], handle1LocalY = parts[3],
            handle2LocalX = parts[4], handle2LocalY = parts[5],
            handleType = (PointHandleType)parts[6],
        };
    }
}
