namespace Keepfall.Game;

/// <summary>A unit puts a buff on another.</summary>
public sealed class NFNotificationAddBuffEvent : INFSerializable
{
    /// <summary>The place of <see cref="addToUnit"/> among the serialized values.</summary>
    public const int TargetIndex = 2;

    /// <summary>Number of events created on this client.</summary>
    public static int INDEX;

    public int index;
    public NFUnitInfo? creatorUnit;
    public NFUnitInfo? addToUnit;
    public string? addBuffName;

    /// <summary>Values for the buff's trees.</summary>
    public Dictionary<string, object?> setTreeData = [];

    public int id;
    public byte clientID;
    public TeamType team;
    public CreateUnitParam? createUnitParam;
    public bool debug;

    public static NFNotificationAddBuffEvent Create(
        NFUnitInfo creatorUnit, NFUnitInfo addToUnit, string addBuffName, Dictionary<string, object?>? setTreeData, int id, byte clientID,
        TeamType team, CreateUnitParam createUnitParam) => new()
    {
        index = ++INDEX,
        creatorUnit = creatorUnit,
        addToUnit = addToUnit,
        addBuffName = addBuffName,
        setTreeData = setTreeData ?? [],
        id = id,
        clientID = clientID,
        team = team,
        createUnitParam = createUnitParam,
    };
}
