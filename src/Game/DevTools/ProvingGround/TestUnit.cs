/*
 * Pairs a table row with a scene object that carries a unit, so that any row can be tried out in
 * the current fight, which must exist before the constructor runs. The constructor makes the body
 * from the row's model, or a plain one where no model fits, and sets the side. Start reads the row
 * into the unit and calls the MyStart that suits its type; Stop ends it but leaves the body, so
 * Start can follow again, each time with a new id.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit on the proving ground. When it has ended it stays there and can be started anew.</summary>
public sealed class TestUnit
{
    const float ShotDistance = 20;

    /// <summary>
    /// Plain looks the unit's component up here, so a kind without a model must have an entry or
    /// the constructor throws.
    /// </summary>
    static readonly Dictionary<NFAssetType, Func<SceneObject, NFUnit>> kinds = new()
    {
        [NFAssetType.Roles] = static body => body.Add<NFRole>(),
        [NFAssetType.Servants] = static body => body.Add<NFServant>(),
        [NFAssetType.Stages] = static body => body.Add<NFStage>(),
        [NFAssetType.Arrows] = static body => body.Add<NFArrow>(),
        [NFAssetType.Rangeitems] = static body => body.Add<NFRangeItem>(),
        [NFAssetType.Buffs] = static body => body.Add<NFBuff>(),
    };

    readonly Hashtable row;
    readonly NFUnitInfo? target;

    /// <param name="target">On whom a buff is.</param>
    public TestUnit(NFAssetType kind, Hashtable row, TeamType side, NFUnitInfo? target)
    {
        (this.row, this.target) = (row, target);
        // Must come before Side, whose setter turns and reads Unit.
        Unit = Model(kind)?.Create(NFFight.current!.Object).Get<NFUnit>() ?? Plain(kind);
        Side = side;
    }

    public NFUnit Unit { get; }

    public string Id => row.GetVal("id", "")!;

    public string Title => row.GetVal("name", Id)!;

    public TeamType Side
    {
        get;
        set
        {
            field = value;
            Unit.Transform.Right = value == TeamType.Right ? -Vector3.UnitX : Vector3.UnitX;
            // A unit that isn't active gets its team from Start, which passes the team of Side.
            if (Unit.Active) Unit.team = NFFight.current!.GetTeam(value);
        }
    }

    /// <summary>There is something to read about it. What its tables have wrong can keep it from its first start.</summary>
    public bool Lived { get; private set; }

    /// <summary>
    /// Null for units without a collider; the page of contacts is then empty.
    /// </summary>
    public NFCollider? Body => (Unit as NFColliderUnit)?.nfCollider;

    public void Start()
    {
        Unit.Init(row);
        // Set between Init and MyStart: if Init throws, there is nothing to read yet, but if only
        // MyStart throws, the values can still be looked at.
        Lived = true;
        var (fight, param) = (NFFight.current!, CreateUnitParam.Create(1, 1, -1, 1, ""));
        if (Unit is NFBuff buff) buff.MyStart(fight.clientId, NFUnit.GetID(), fight.GetTeam(Side), creater: target, target!, param);
        else if (Unit is NFArrow arrow)
        {
            // A shot needs a point to fly to, so it gets one straight ahead: from x = 3 that is x
            // = 23 on the left side and x = -17 on the right side, whose Right points to negative
            // x.
            var aim = arrow.Transform.Position + arrow.Transform.Right * ShotDistance;
            arrow.MyStart(fight.clientId, NFUnit.GetID(), fight.GetTeam(Side), null, aim.X, aim.Y, aim.Z, param);
        }
        else if (Unit is NFRole hero) hero.MyStart(fight.clientId, NFUnit.GetID(), fight.GetTeam(Side), null, [], new() { roleid = hero.roleid }, new(), param);
        else Unit.MyStart(fight.clientId, NFUnit.GetID(), fight.GetTeam(Side), null, param);
    }

    public void Stop()
    {
        if (Unit.Active) Unit.MyStop();
    }

    Template? Model(NFAssetType kind)
    {
        var model = row.GetVal("model", "")!;
        var template = kind == NFAssetType.Roles ? Assets.Load<Template>("fightroles", "fightroles", model, canNull: true) : NFModelManager.LoadSimple(model, "");
        // A model whose unit is of another kind than asked for counts as none, which leads to
        // Plain. Heroes skip that check, as their models come from a folder of their own.
        return template?.Prototype.Get<NFUnit>() is { } unit && (kind == NFAssetType.Roles || NFUnit.GetAssetType(unit.GetType()) == kind) ? template : null;
    }

    /// <summary>For what has no model yet: only a body.</summary>
    NFUnit Plain(NFAssetType kind)
    {
        var body = new SceneObject(Id, NFFight.current!.Object);
        // An area gets a circle sized by its attackrange, or 1 if the row has none. Others get a
        // box raised by half its height, .9 of 1.8, so that it stands on the body's position.
        if (kind == NFAssetType.Rangeitems) body.Add(new CircleShape { Size = row.GetVal("attackrange", 1f) });
        else body.Add(new BoxShape { Size = new(1.3f, 1.8f), Offset = new(0, .9f) });
        return kinds[kind](body);
    }
}
