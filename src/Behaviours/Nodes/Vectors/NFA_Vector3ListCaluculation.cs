using System.Numerics;

namespace Keepfall.Game;

/// <summary>Finds a point in a list of vectors, filters the list or makes a new one from it.</summary>
public sealed class NFA_Vector3ListCaluculation : NFInstantAction
{
    public enum CaluculationType
    {
        求中心点,
        X最大点, Y最大点, X最小点, Y最小点,
        X小于指定值集合, X大于指定值集合, 距离点大于指定值集合,
        转换Float集合到向量集合, 和向量相加, 和向量集合相加,
    }

    public enum AxisType { X, Y, Z }

    [NFParam] public CaluculationType caluculationType;
    [NFReads<List<Vector3>>] public string? vecList;

    /// <summary>Each number goes into the axis <see cref="axisType"/> of the vector at its index.</summary>
    [NFReads<List<float>>] public string? floatList;
    [NFParam] public AxisType axisType;

    /// <summary>What is added: one vector to all, or a list that is repeated as often as needed.</summary>
    [NFReads<Vector3>] public string? vec3;
    [NFReads<List<Vector3>>] public string? vecList2;

    /// <summary>The point that distances are measured from, and the threshold of the filters.</summary>
    [NFReads<Vector3>] public string? vec3Compare;
    [NFFormula] public string? floatCompare;

    [NFWrites<Vector3>] public string? vec3Out;

    /// <summary>Gets -1 for an empty list.</summary>
    [NFWrites<int>] public string? vec3OutIndex;
    [NFWrites<List<Vector3>>] public string? vec3OutList;
    [NFWrites<List<int>>] public string? vec3OutIndexList;

    protected override void Run(object? arg)
    {
        var list = Read<List<Vector3>>(vecList) ?? [];
        switch (caluculationType)
        {
            case CaluculationType.求中心点: Write(vec3Out, list.Aggregate(Vector3.Zero, Vector3.Add) / Math.Max(1, list.Count)); break;
            case CaluculationType.X最大点: FindFarthest(list, Vector3.UnitX); break;
            case CaluculationType.Y最大点: FindFarthest(list, Vector3.UnitY); break;
            case CaluculationType.X最小点: FindFarthest(list, -Vector3.UnitX); break;
            case CaluculationType.Y最小点: FindFarthest(list, -Vector3.UnitY); break;
            case CaluculationType.X小于指定值集合: Filter(list, static (item, limit) => item.X < limit); break;
            case CaluculationType.X大于指定值集合: Filter(list, static (item, limit) => item.X > limit); break;
            case CaluculationType.距离点大于指定值集合: Filter(list, (item, limit) => (item - Read<Vector3>(vec3Compare)).XY().Length() > limit); break;
            case CaluculationType.转换Float集合到向量集合: Spread(list, Read<List<float>>(floatList) ?? []); break;
            case CaluculationType.和向量相加: Add(list, [Read<Vector3>(vec3)]); break;
            case CaluculationType.和向量集合相加: Add(list, Read<List<Vector3>>(vecList2) is { Count: > 0 } others ? others : [default]); break;
        }
    }

    /// <summary>The first of the items that lie farthest in a direction.</summary>
    void FindFarthest(List<Vector3> list, Vector3 direction)
    {
        var (best, index) = (direction * float.MinValue, -1);
        for (var i = 0; i < list.Count; i++)
            if (Vector3.Dot(list[i], direction) > Vector3.Dot(best, direction)) (best, index) = (list[i], i);
        Write(vec3Out, best);
        Write(vec3OutIndex, index);
    }

    void Filter(List<Vector3> list, Func<Vector3, float, bool> passes)
    {
        var limit = Evaluate(floatCompare);
        var indices = Enumerable.Range(0, list.Count).Where(i => passes(list[i], limit)).ToList();
        Write(vec3OutList, indices.ConvertAll(i => list[i]));
        Write(vec3OutIndexList, indices);
    }

    void Spread(List<Vector3> list, List<float> numbers) =>
        Write(vec3OutList, numbers.Select((number, i) => list.ElementAtOrDefault(i).WithElement((int)axisType, number)).ToList());

    void Add(List<Vector3> list, List<Vector3> others) => Write(vec3OutList, list.Select((item, i) => item + others[i % others.Count]).ToList());
}
