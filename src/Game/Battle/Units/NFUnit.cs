using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Base of everything in a fight: heroes, castle parts, projectiles, buffs, areas. Its behaviour is in its trees. A manager hands it out, its creator
/// calls <see cref="Init(Hashtable)"/> and then <see cref="MyStart(byte, int, NFTeam, NFUnitInfo, CreateUnitParam)"/>; when it is destroyed it goes
/// back to its pool. This file has its identity and team.
/// </summary>
public partial class NFUnit : NFRunAbleWithMono, IQelPauseRoutine
{
    /// <summary>In the order of the definitions; the trees of skills come after the unit's own.</summary>
    public readonly List<NFActionTree> actionTrees = [];

    /// <summary>The client that created the unit and owns it.</summary>
    [RunTime] public byte clientId;

    /// <summary>Unique together with <see cref="clientId"/>.</summary>
    [RunTime] public int id;

    /// <summary>The id of its table row.</summary>
    [RunTime] public string? templateId;

    [RunTime] public int quality;
    [RunTime] public int unitLevel = 1;

    /// <summary>The fight time of its start.</summary>
    [RunTime] public float createTime;

    [RunTime] public CreateUnitParam? createUnitParam;

    /// <summary>What kind of target it is.</summary>
    [RunTime] public UnitType unitType;

    /// <summary>Null for the units that the fight begins with.</summary>
    [RunTime] public NFUnitInfo? creater;

    /// <summary>The nearest hero in the creator chain.</summary>
    [RunTime] public NFUnitInfo? createrRole;

    /// <summary>The root of the creator chain; the unit itself when it has no creator.</summary>
    [RunTime] public NFUnitInfo? createrBase;

    /// <summary>The record that outlives the unit.</summary>
    [RunTime] public NFUnitInfo? uInfo;

    /// <summary>Shared with its record.</summary>
    [RunTime] public NFTag? tags;

    /// <summary>Nothing hides it from target searches.</summary>
    public bool IsSearchable => tags?.HasTag(NFFight.UnsearchableTag) != true;

    /// <summary>The table row, shared by all units of this template.</summary>
    [RunTime] public Hashtable baseInfo = [];

    /// <summary>Copy-on-write view of the row, with this unit's changes.</summary>
    [RunTime] public NFUnitHashtable info = new([]);

    /// <summary>The template's effects, sounds, collecters and trees.</summary>
    [RunTime] public NFExt? extInfo;

    /// <summary>Its motion; null when it never moves.</summary>
    [RunTime] public NFTransform? trans;

    /// <summary>The player's auto-aim may lock on to it.</summary>
    [RunTime] public bool autoLock;

    /// <summary>Its charge bar is visible.</summary>
    [RunTime] public bool showStorage;

    NFTeam? _team;
    bool _showSliderUI = true;

    public event QelEvent<bool>? OnShowSliderUIChanged;

    /// <summary>Raised when the unit attacks another.</summary>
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

    /// <summary>The ratio of the attack with modifiers to the base attack.</summary>
    public float GetAttackRate() => GetDefP("attack", 0f) is not 0 and var now && GetDefP("attack", 0f, noSec: true) is not 0 and var own ? now / own : 1;

    public void RaiseAttack(NFAttackEvent attack) => OnAttack?.Invoke(attack);

    public override string ToString() => $"{templateId}({id})\r\n";
}
