namespace Keepfall.Game;

/// <summary>A recycling list of records in one line that runs in any direction and can open at any record.</summary>
public sealed class CustomAutoGroup : VScrollLoopLayout
{
    /// <summary>The direction from one record to the next: right, left, up or down.</summary>
    public enum OperationType { X轴正, X轴负, Y轴正, Y轴负 }

    public OperationType operationType;

    /// <summary>The gap between two records.</summary>
    public float interval;

    /// <summary>Shows the records, scrolled to <paramref name="startIndex"/>. Does nothing if that is past the last one.</summary>
    public void OpneGroup(IReadOnlyCollection<object> records, int startIndex = 0)
    {
        if (startIndex > 0 && startIndex >= records.Count) return;
        Horizontal = operationType is OperationType.X轴正 or OperationType.X轴负;
        Vertical = !Horizontal;
        HorizontalFit = VerticalFit = true;
        GroupLayout = Horizontal ? Layout.Horizontal : Layout.Vertical;
        ReverseArrangement = operationType is OperationType.X轴负 or OperationType.Y轴正;
        Spacing = new(interval);
        Stop();
        SetDataList(records);
        if (records.Count == 0) return;
        BuildContent();

        var axis = Horizontal ? 0 : 1;
        var hidden = Content.Size[axis] - View.Size[axis];
        var part = hidden > 0 ? MathF.Min(1, (ItemTemplate!.Size[axis] + interval) * startIndex / hidden) : 0;
        if (operationType is OperationType.X轴负 or OperationType.Y轴负) part = 1 - part;
        Position = Horizontal ? new(part, 1) : new(0, part);
        FlushContent();
    }
}
