using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Whatever takes part in a fight: heroes, parts of a castle, projectiles, buffs, areas. What it does is in its trees. A manager hands it
/// out, its creator calls <see cref="Init(Hashtable)"/> and then <see cref="MyStart(byte, int, NFTeam, NFUnitInfo, CreateUnitParam)"/>;
/// when it is destroyed it goes back to its pool. This file says who it is.
/// </summary>
public partial class NFUnit : NFRunAbleWithMono, IQelPauseRoutine
{
    /// <summary>In the order of the definitions; the trees of skills come after the unit's own.</summary>
    public readonly List<NFActionTree> actionTrees = [];

    /// <summary>The client that made it and decides for it.</summary>
    [RunTime] public byte clientId;

    /// <summary>Its number among the units of that client.</summary>
    [RunTime] public int id;

    /// <summary>Which kind of unit it is: the key of its row.</summary>
    [RunTime] public string? templateId;

    [RunTime] public int quality;
    [RunTime] public int unitLevel = 1;

    /// <summary>The fight time of its start.</summary>
    [RunTime] public float createTime;

    [RunTime] public CreateUnitParam? createUnitParam;

    /// <summary>What kind of target it is.</summary>
    [RunTime] public UnitType unitType;

    /// <summary>Who made it; null for what the fight begins with.</summary>
    [RunTime] public NFUnitInfo? creater;

    /// <summary>The hero for whom it was made.</summary>
    [RunTime] public NFUnitInfo? createrRole;

    /// <summary>The first in the row of creators; itself when nobody made it.</summary>
    [RunTime] public NFUnitInfo? createrBase;

    /// <summary>The record that outlives the unit.</summary>
    [RunTime] public NFUnitInfo? uInfo;

    /// <summary>Shared with its record.</summary>
    [RunTime] public NFTag? tags;

    /// <summary>The row of its kind, as all units of the kind share it.</summary>
    [RunTime] public Hashtable baseInfo = [];

    /// <summary>The row as this unit has changed it.</summary>
    [RunTime] public NFUnitHashtable info = new([]);

    /// <summary>What its kind has beyond the row.</summary>
    [RunTime] public NFExt? extInfo;

    /// <summary>Its motion; null when it never moves.</summary>
    [RunTime] public NFTransform? trans;

    /// <summary>The player's aim may take it by itself.</summary>
    [RunTime] public bool autoLock;

    [RunTime] public bool showStorage;

    NFTeam? _team;
    bool _showSliderUI = true;

    public event QelEvent<bool>? OnShowSliderUIChanged;

    /// <summary>It attacks another unit.</summary>
    public event QelEvent<NFAttackEvent>? OnAttack;

    public int lv => unitLevel;

    public virtual float energy { get; set; }

    public NFTeam? team
    {
        get => _team;
        set
        {
            if (_team is null || value is null || value == _team) _team = value;
            else ChangeTeam(_team, value);
        }
    }

    /// <summary>Whether its bar is shown.</summary>
    [RunTime]
    public bool ShowSliderUI
    {
        get => _showSliderUI;
        set
        {
            if (_showSliderUI == value) return;
            _showSliderUI = value;
            OnShowSliderUIChanged?.Invoke(value);
        }
    }

    public virtual void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        _team = newTeam;
        if (GetInfo() is { } record) record.teamType = newTeam.type;
    }

    public void AddTag(string tag)
    {
        tags?.Add(tag);
        GetInfo()?.tags?.Add(tag);
    }

    public void RemoveTag(string tag)
    {
        tags?.Remove(tag);
        GetInfo()?.tags?.Remove(tag);
    }

    /// <summary>By how much its attack is raised at present.</summary>
    public float GetAttackRate() => GetDefP("attack", 0f) is not 0 and var now && GetDefP("attack", 0f, noSec: true) is not 0 and var own ? now / own : 1;

    /// <summary>Tells those who listen to its attacks.</summary>
    public void RaiseAttack(NFAttackEvent attack) => OnAttack?.Invoke(attack);

    public override string ToString() => $"{templateId}({id})\r\n";
}
