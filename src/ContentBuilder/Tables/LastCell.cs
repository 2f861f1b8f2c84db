namespace Keepfall.ContentBuilder;

/// <summary>The cell that was read last. When a rule stumbles, it is as a rule over this one.</summary>
public sealed class LastCell
{
    public TableRow? Row { get; set; }

    public string Column { get; set; } = "";
}
