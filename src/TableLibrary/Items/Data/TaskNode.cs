/*
 * Adds a type and awards to a graph node. RichNode writes the id and data first and then calls
 * SelfSerialize, and reading follows the same order.
 */
namespace DOzazuDezuded;

/// <summary>A task in a graph of tasks.</summary>
public sealed class TaskNode : RichNode<TaskData>
{
    /// <summary>
    /// Stored as its number, so reordering the members would change the meaning of stored tasks.
    /// </summary>
    public enum TaskTypeEnum
    {
        Root,
        Choosable,
        Necessary,
    }

    public TaskNode()
    {
    }

    public TaskNode(int id) : base(id)
    {
    }

    public TaskTypeEnum TaskType { get; set; }

    public Slot<IAwards, RichArray<BaseAwardData>> Awards { get; } = new();

    /// <summary>A change is reported by <see cref="Awards"/>.</summary>
    public RichArray<BaseAwardData> AwardDatas
    {
        get => Awards.Data;
        set
        {
            // An equal value is neither stored nor reported; null throws here.
            if (value.Equals(Awards.Data)) return;
            Awards.Data = value;
            // Runs after the store, so a callback that reads AwardDatas finds the new value.
            Awards.OnDataChange?.Invoke(this, value);
        }
    }

    protected override void SelfSerialize(Stream stream, TypeIds ids) => stream.Write([.. Bytes((int)TaskType), .. SerializeBaseTypeData(Awards.Data, ids)]);

    protected override void SelfUnSerialize(byte[] payload, ref int position, TypesById types)
    {
        TaskType = (TaskTypeEnum)Read<int>(payload, ref position);
        // Goes past AwardDatas, so reading skips its comparison and its report.
        Awards.Data = ReadValue<RichArray<BaseAwardData>>(payload, ref position, types);
    }
}
