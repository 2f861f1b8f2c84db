using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>What the side's units can stand on: a flat table of surfaces for motion, and platforms for path finding.</summary>
public sealed partial class NFTeam
{
    /// <summary>Upper limit of how far above a point a surface may lie and still count as under it.</summary>
    const float MaxTolerance = 2;

    /// <summary>The stages that units stand on from above.</summary>
    public readonly List<NFStage> upStages = [];

    /// <summary>The main ground, and all ground stages.</summary>
    public NFStage? down;
    public readonly List<NFStage> downs = [];

    /// <summary>A stage has moved: the table is refreshed in the next step.</summary>
    public bool hasStageChangePos;

    /// <summary>Stages have come or gone: the next refresh rebuilds the table.</summary>
    public bool hasStageChangeCount;

    /// <summary>The platforms are out of date.</summary>
    public bool canStandStageChange;

    /// <summary>The platforms for path finding; null until they are first worked out.</summary>
    public FindWayPlanStruct[]? FindWayPlanStructs;

    /// <summary>Raised after the platforms have been rebuilt.</summary>
    public QelEvent? ChangePlan;

    readonly List<Surface> surfaces = [];
    QelRoutine? initFindWayStructTask;

    public Area downBounds { get; set; }

    /// <summary>A unit below this height stands on the ground.</summary>
    public float GroundLine => down.Live()?.nfCollider.colls is [var ground, ..] ? ground.Bounds.Max.Y + 1 : 0;

    /// <summary>Brings the table of surfaces up to date.</summary>
    /// <param name="init">Rebuilds it from <see cref="upStages"/> even if no stage has come or gone.</param>
    public void InitMapCollider(bool init)
    {
        if (init || hasStageChangeCount)
        {
            RebuildSurfaces();
            return;
        }
        foreach (ref var surface in CollectionsMarshal.AsSpan(surfaces))
            if (surface.Stage.changePos && surface.Shape.IsLive()) surface = new(surface.Stage, surface.Shape);
    }

    /// <summary>The highest stage at the point's x whose top is at most <paramref name="deltaLength"/> above the point. The last one wins a tie.</summary>
    /// <param name="stageBounds">Bounds of the surface found.</param>
    /// <param name="ignoreNull">Where there is no stage, gives null instead of the main ground.</param>
    public NFStage? CheckStage(Vector3 position, float deltaLength, out Area stageBounds, bool ignoreNull = false)
    {
        NFStage? found = null;
        stageBounds = default;
        var tolerance = MathF.Min(deltaLength, MaxTolerance);
        var highest = float.NegativeInfinity;
        foreach (ref readonly var surface in CollectionsMarshal.AsSpan(surfaces))
        {
            if (position.X < surface.Bounds.X || position.X > surface.Max.X || surface.Max.Y < highest || position.Y < surface.Max.Y - tolerance) continue;
            if (!surface.Used || surface.Stage is not { Active: true, canStand: true, canUsed: true }) continue;
            (found, stageBounds) = (surface.Stage, surface.Bounds);
            highest = surface.Max.Y;
        }
        if (found is not null || ignoreNull) return found;
        stageBounds = downBounds;
        return down;
    }

    public void StartCheckStageMove() => NFFight.current!.StartQelTask(CheckStageMoveTask(NFFight.current!));

    /// <summary>The middle side hands its shared stages to both main sides.</summary>
    public void StartCheckStageAction()
    {
        if (type != TeamType.Middle) return;
        foreach (var side in others)
        {
            side.upStages.AddRange(upStages.Where(IsShared));
            side.downs.AddRange(downs.Where(IsShared));
        }

        static bool IsShared(NFStage stage) => stage.Object.FindBelow<LoadStageCellMidlle>() is { addToOtherTeam: true };
    }

    public void StartInitFindWayStruct()
    {
        canStandStageChange = true;
        StopInitFindWayStruct();
        initFindWayStructTask = NFFight.current!.StartQelTask(InitFindWayStructTask());
    }

    public void StopInitFindWayStruct() => initFindWayStructTask?.Stop();

    public void InitFindWayStruct(List<NFStage> ignoreStages)
    {
        FindWayPlanStructs = FindWayPlanStruct.GetFindWayPlanStructs(upStages, ignoreStages);
        try
        {
            ChangePlan?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
    }

    /// <summary>Removes a stopped stage's surfaces, since the pool may reuse its object on any side.</summary>
    internal void ForgetSurfaces(NFStage stage)
    {
        upStages.Remove(stage);
        for (var i = surfaces.Count - 1; i >= 0; i--)
            if (surfaces[i].Stage == stage) surfaces.RemoveAt(i);
    }

    void RebuildSurfaces()
    {
        surfaces.Clear();
        foreach (var stage in upStages)
            foreach (var shape in stage.standColls)
                if (shape.IsLive()) surfaces.Add(new(stage, shape));
        downBounds = down.Live() switch
        {
            { standColls: [var shape, ..] } => shape.Bounds,
            { nfCollider.colls: [var shape, ..] } => shape.Bounds,
            { Transform.Position: var at } => new(at.X - .005f, at.Y - .005f, .01f, .01f),
            null => default,
        };
        hasStageChangeCount = false;
    }

    IEnumerator CheckStageMoveTask(NFFight fight)
    {
        yield return null;
        while (!fight.fightEnd)
        {
            if (hasStageChangePos) InitMapCollider(init: false);
            hasStageChangePos = false;
            yield return null;
        }
    }

    IEnumerator InitFindWayStructTask()
    {
        var ignored = downs.FindAll(ground => ground != down);
        while (true)
        {
            yield return null;
            if (!canStandStageChange) continue;
            canStandStageChange = false;
            InitFindWayStruct(ignored);
        }
    }

    /// <summary>One standing shape as of the last refresh.</summary>
    readonly struct Surface(NFStage stage, Shape shape)
    {
        public readonly NFStage Stage = stage;
        public readonly Shape Shape = shape;
        public readonly Area Bounds = shape.Bounds;
        public readonly Vector2 Max = shape.Bounds.Max;
        public readonly bool Used = shape.Object.Active && shape.Enabled;
    }
}
