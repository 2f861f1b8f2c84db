namespace Keepfall.Game;

/// <summary>A dirty flag that several owners can share.</summary>
public sealed class NFDataChangeHandle
{
    public bool dataChange { get; set; }

    public void DataChange() => dataChange = true;
}
