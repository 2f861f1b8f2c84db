using System.Numerics;
using static Keepfall.Game.UnitType;

namespace Keepfall.Game;

/// <summary>Target searches for nodes, scripts and the player's auto-aim.</summary>
public sealed partial class NFTeam
{
    const string Unselectable = "不可选定";
    static readonly string[] DEFAULT_TAGS = ["role", "enemy", "servant", "stage", "arrow"];

    /// <summary>Tags of servants that are parts of a castle or of the scenery.</summary>
    static readonly List<string> neverMonsters = ["城堡插件", "护盾", "底座", "无敌", "场景道具"];

    /// <summary>The unit lists in the order in which aim points are searched; of equally near units the last one wins.</summary>
    static readonly string[] aimLists = ["arrow", "role", "servant", "stage", "enemy"];

    static readonly UnitType[] defaultOrder = [英雄, 移动进攻单位, 原地进攻单位, 非弹幕投掷物, 弹幕投掷物, 移动辅助单位, 原地辅助单位, 移动防御单位, 原地防御单位];

    uint? _myHarmableFilter;

    /// <summary>The layers of all units of the two other sides.</summary>
    public uint myHarmableFilter => _myHarmableFilter ??= NFPhysic2D.GetMaskLayers(type, "1,1,1,1,1", "0,0,0,0,0", out _);

    /// <summary>The opposing hero. Where there is none to be found, the foremost monster stands in for him.</summary>
    public NFHarmableUnit? FirstOtherRole
    {
        get
        {
            foreach (var side in GetOtherTeams())
                foreach (var hero in side.roles)
                    if (hero.IsSearchable) return hero;
            NFHarmableUnit? foremost = null;
            foreach (var side in GetOtherTeams())
            {
                foreach (var monster in side.enemys) Consider(monster);
                foreach (var monster in side.servants) Consider(monster);
                if (foremost is not null) break;
            }
            return foremost;

            void Consider(NFHarmableUnit unit)
            {
                if (!unit.IsSearchable || unit is not { Active: true, tags: { } own } || own.HasTag(Unselectable) || own.HasTags(neverMonsters)) return;
                if (foremost is null || Advance(unit) > Advance(foremost)) foremost = unit;
            }

            float Advance(NFUnit unit) => unit.Transform.Position.X * (type == TeamType.Right ? 1 : -1);
        }
    }

    /// <summary>The monsters of a fight against them, which are in no side's lists. Null in other fights.</summary>
    static List<NFUnit>? PveMonsters => NFFight.IsPve ? NFController.current?.newPveCreateMonster : null;

    /// <summary>The nearest selectable unit with a tag; of equally near ones the first.</summary>
    /// <param name="other">Searches the other sides instead of this one.</param>
    public NFHarmableUnit? GetNearTargetSimple(Vector3 position, string tag, bool other)
    {
        NFHarmableUnit? best = null;
        var least = float.PositiveInfinity;
        foreach (var team in other ? GetOtherTeams() : (ReadOnlySpan<NFTeam>)[this])
            foreach (var unit in team.UnitsOf(tag)) Consider(unit);
        if (type == TeamType.Left && UnitsOf(tag) == servants && PveMonsters is { } monsters)
            foreach (var monster in monsters) Consider(monster as NFHarmableUnit);
        return best;

        void Consider(NFHarmableUnit? unit)
        {
            if (unit is not { Active: true, IsSearchable: true, Object.Active: true, tags: { } own } || !own.HasTag(tag) || own.HasTag(Unselectable)) return;
            var distance = Vector3.DistanceSquared(unit.Transform.Position, position);
            if (distance < least) (best, least) = (unit, distance);
        }
    }

    /// <summary>The nearest opponent with the first of the tags that any opponent has.</summary>
    /// <param name="mastTarget">Falls back on heroes, monsters, servants, stages and projectiles, in this order.</param>
    public NFHarmableUnit? GetNearOtherTarget(Vector3 position, bool mastTarget, params ReadOnlySpan<string> tags) =>
        Nearest(position, mastTarget, tags, other: true);

    public NFHarmableUnit? GetNearOtherTarget(Vector3 position, params ReadOnlySpan<string> tags) => GetNearOtherTarget(position, mastTarget: true, tags);

    /// <summary>As <c>GetNearOtherTarget</c>, but searches this side.</summary>
    public NFHarmableUnit? GetNearTarget(Vector3 position, bool mastTarget, params ReadOnlySpan<string> tags) =>
        Nearest(position, mastTarget, tags, other: false);

    public NFHarmableUnit? GetNearTarget(Vector3 position, params ReadOnlySpan<string> tags) => GetNearTarget(position, mastTarget: true, tags);

    /// <summary>Finds the heart of the nearest opponent of a unit type.</summary>
    public bool GetNearTargetPos(Vector3 position, UnitType type, out Transform? target)
    {
        Transform? best = null;
        var least = float.MaxValue;
        foreach (var list in aimLists)
            foreach (var team in GetOtherTeams())
                foreach (var unit in team.UnitsOf(list)) Consider(unit);
        if (PveMonsters is { } monsters)
            foreach (var monster in monsters) Consider(monster as NFHarmableUnit);
        target = best;
        return best is not null;

        void Consider(NFHarmableUnit? unit)
        {
            if (unit is not { Active: true, Destroyed: false, IsSearchable: true, heart: { } heart } || unit.unitType != type) return;
            var distance = Vector3.DistanceSquared(heart.Position, position);
            if (distance <= least) (best, least) = (heart, distance);
        }
    }

    /// <summary>A skill's auto-aim target: the nearest unit of its preferred type, else of any other type, else the opposing spawn point.</summary>
    public Transform? GetNearTargetPosBySkillID(Vector3 position, int skillId, bool debug = false)
    {
        var row = GamePara.GetSkillConfig(skillId, canNull: true);
        var first = row is null ? 不能被瞄准 : (UnitType)row.GetVal("aimtype", (int)英雄);
        if (debug) Log.Info($"技能id:{skillId}, firstType:{first}");
        if (row is not null && GetNearTargetPos(position, first, out var target)) return target;
        foreach (var kind in defaultOrder)
            if (kind != first && GetNearTargetPos(position, kind, out target)) return target;
        return other?.rolePos;
    }

    /// <summary>All opponents whose colliders overlap a circle, each once.</summary>
    /// <param name="contactFilter2D">Layers to search instead of the other sides'.</param>
    public List<NFHarmableUnit> GetNearAllOtherTarget(Vector3 position, float distance, uint? contactFilter2D = null, Func<NFCollider, bool>? filterFunc = null)
    {
        List<NFHarmableUnit> found = [];
        foreach (var collider in NFPhysic2D.GetNearColliders(position, distance, contactFilter2D ?? myHarmableFilter))
            if (collider?.Owner is NFHarmableUnit { Active: true, IsSearchable: true } unit && filterFunc?.Invoke(collider) != false && !found.Contains(unit))
                found.Add(unit);
        return found;
    }

    NFHarmableUnit? Nearest(Vector3 position, bool mastTarget, ReadOnlySpan<string> tags, bool other)
    {
        foreach (var tag in tags)
            if (GetNearTargetSimple(position, tag, other) is { } unit) return unit;
        return mastTarget ? Nearest(position, mastTarget: false, DEFAULT_TAGS, other) : null;
    }

    LinkedList<NFHarmableUnit> UnitsOf(string tag) => tag switch { "role" => roles, "enemy" => enemys, "stage" => stages, "arrow" => arrows, _ => servants };
}
