/*
 * Builds a unit from a table row and runs it outside a real fight. The constructor takes the row's
 * model if it holds a fitting unit, and otherwise makes a bare body with a collider. Start
 * initialises the unit with its row and then calls the MyStart that suits its type, while Stop
 * only ends an active unit and leaves its object in place.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit on the proving ground. It stays there after it has ended, and can be started again.</summary>
public sealed class TestUnit
{
    const float ShotDistance = 20;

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

    /// <param name="target">The unit that a buff is on; unused for other kinds.</param>
    public TestUnit(NFAssetType kind, Hashtable row, TeamType side, NFUnitInfo? target)
    {
        this.row = row;
        this.target = target;
        // The row has to be stored before this, as Model and Plain read it, and Side has to be set
        // after it, as its setter turns the unit.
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
            // An inactive unit needs no team here, because Start passes the team of the current
            // Side.
            if (Unit.Active) Unit.team = NFFight.current!.GetTeam(value);
        }
    }

    /// <summary>Its <c>Init</c> has succeeded, so its state can be read. It fails when the unit's tables have mistakes.</summary>
    public bool IsReadable { get; private set; }

    public NFCollider? Body => (Unit as NFColliderUnit)?.nfCollider;

    public void Start()
    {
        // If this throws, the exception goes to the caller and IsReadable isn't set. A failure
        // further down, in MyStart, leaves the unit readable.
        Unit.Init(row);
        IsReadable = true;
        var (fight, param) = (NFFight.current!, CreateUnitParam.Create(1, 1, -1, 1, ""));
        // The target can't be null for a buff that comes from ProvingGround.Place, which refuses
        // one without an active unit to be on.
        if (Unit is NFBuff buff) buff.MyStart(fight.clientId, NFUnit.GetID(), fight.GetTeam(Side), creater: target, target!, param);
        else if (Unit is NFArrow arrow)
        {
            // A shot flies the way it faces: from (2, 3) on the right team, whose units face -X,
            // the aim is (-18, 3).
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
        var template = kind == NFAssetType.Roles
            ? Assets.Load<Template>("fightroles", "fightroles", model, canNull: true)
            : NFModelManager.LoadSimple(model, "");
        // A model counts only if its prototype holds a unit of the wanted kind; for heroes any
        // unit will do. In all other cases null makes the constructor fall back to Plain.
        return template?.Prototype.Get<NFUnit>() is { } unit && (kind == NFAssetType.Roles || NFUnit.GetAssetType(unit.GetType()) == kind) ? template : null;
    }

    /// <summary>A unit without a picture, only with a collider, for rows whose model doesn't exist yet.</summary>
    NFUnit Plain(NFAssetType kind)
    {
        var body = new SceneObject(Id, NFFight.current!.Object);
        // An area's radius is its attackrange, or 1 if the row has no such column. Other kinds get
        // a box raised by half its height, so that its lower edge is at the unit's position.
        if (kind == NFAssetType.Rangeitems) body.Add(new CircleShape { Size = row.GetVal("attackrange", 1f) });
        else body.Add(new BoxShape { Size = new(1.3f, 1.8f), Offset = new(0, .9f) });
        return kinds[kind](body);
    }
}
