using System.Numerics;
using static Keepfall.Game.CastleUnits;

namespace Keepfall.Game;

/// <summary>A page of a castle's grid: the part in one cell and the plug-in mounted on it. When the part falls, its pages move to the cells below.</summary>
public sealed class NStagePage(LoadMap loadMap, int x, int y)
{
    /// <summary>Fall acceleration, in the map's own units per second squared.</summary>
    const float g = 80;

    static readonly Vector3 landingPunch = new(0, .4f, 0);

    Tween falledTweener;

    public readonly LoadMap loadMap = loadMap;

    /// <summary>The cell that it occupies now.</summary>
    public int x = x, y = y;

    public NFUnitInfo? pageUnitInfo;
    public NFUnitInfo? pluginUnitInfo;

    /// <summary>What moves when the page falls; null until something is built here.</summary>
    public Transform? parentTrans;

    /// <summary>Its child: holds the units anchored here and shakes at a landing.</summary>
    public Transform? shakeTrans;

    /// <summary>Whether it carries other parts although it holds no unit itself.</summary>
    public bool nullStep;

    public bool flyStage;

    /// <summary>The page that a side-mounted part leans on.</summary>
    public NStagePage? followStagePage;

    /// <summary>Raised at the start of a fall with the number of rows.</summary>
    public event Action<int>? OnBeginMove;

    /// <summary>Raised at the end of a fall.</summary>
    public event Action? OnMoved;

    public PagePointType pointType { get; private set; }

    public bool moving { get; private set; }

    public float fallSpeed { get; private set; }

    /// <summary>Records a part as the page's unit or as its plug-in, by the part's configuration.</summary>
    public void SetUnitInfo(NFUnitInfo unitInfo)
    {
        if (NFCastleItemConfig.GetConfigByTemplateId(unitInfo.templateId!)!.isPageUnit) pageUnitInfo = unitInfo;
        else
        {
            pluginUnitInfo = unitInfo;
            // The record counts as destroyed only after its event, so the type can't be worked out inside it.
            unitInfo.unit!.OnceDestroyed(() => loadMap.AddFallFunc(Retype));
        }
        UpdateType();
    }

    public void UpdateType()
    {
        if (!IsAlive(pageUnitInfo))
        {
            if (nullStep) pointType = PagePointType.EmptyStep;
            return;
        }
        pointType = pageUnitInfo!.unit switch
        {
            _ when IsAlive(pluginUnitInfo) => PagePointType.Full,
            not NFStage => PagePointType.Servant,
            _ when followStagePage is not null => PagePointType.Full,
            { tags: { } tags } when tags.HasTag("站立") => PagePointType.StandingStage,
            { tags: { } tags } when tags.HasTag("禁止插件") => PagePointType.ClosedStage,
            _ => PagePointType.OpenStage,
        };
    }

    /// <summary>Ties a side-mounted part to the wall that this page leans on. The part is destroyed with the last of its walls.</summary>
    public void SetFollow()
    {
        if (followStagePage is not { } leanedOn || pageUnitInfo is not { unit: { } own } part) return;
        var walls = loadMap.followToUnitListDic.Slot(part);
        if (leanedOn.pageUnitInfo is not { } wall || !IsAlive(wall)) return;

        if (!walls.Contains(wall)) walls.Add(wall);
        wall.unit!.OnceDestroyed(() =>
        {
            followStagePage = null;
            walls.Remove(wall);
            if (walls.Count == 0) Collapse(part);
        });
        var leaning = loadMap.beFollowPageDic.Slot(leanedOn);
        leaning.Add(this);
        own.OnceDestroyed(() => leaning.Remove(this));
    }

    /// <summary>Starts to fall. The caller has moved the page in the grid.</summary>
    public void MoveTo(int fallCount)
    {
        moving = true;
        y -= fallCount;
        OnBeginMove?.Invoke(fallCount);
        loadMap.RemoveFallFunc(FallMove);
        loadMap.RemoveFallFunc(RecoverG);
        loadMap.AddFallFunc(FallMove);
        loadMap.AddFallFunc(RecoverG);
        falledTweener.Stop(complete: true);
    }

    bool Retype()
    {
        UpdateType();
        return true;
    }

    bool FallMove()
    {
        var step = QelFixedUpdateManager.deltaTime;
        fallSpeed += g * step;
        var target = loadMap.LocalCentreOf(x, y).Y;
        var place = parentTrans!.LocalPosition;
        if (place.Y > target)
        {
            var next = MathF.Max(place.Y - fallSpeed * step, target);
            parentTrans.LocalPosition = place with { Y = next };
            if (next > target) return false;
            Shake();
        }
        moving = false;
        try
        {
            OnMoved?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error(loadMap, e);
        }
        UpdateType();
        return true;
    }

    /// <summary>After a landing the speed decays as fast as it grew, so a page that falls again at once keeps its pace.</summary>
    bool RecoverG()
    {
        if (fallSpeed <= 0) return true;
        if (!moving) fallSpeed = MathF.Max(0, fallSpeed - g * QelFixedUpdateManager.deltaTime);
        return false;
    }

    /// <summary>Shakes only the models. The tween runs in frame time, so if it moved colliders, a fight would depend on the frame rate.</summary>
    public void Shake()
    {
        List<Tween> punches = [];
        foreach (var unit in shakeTrans!.Object.Children)
            if (unit.Child("model") is { } look) punches.Add(look.Transform.Punch(Prop.LocalPosition, landingPunch, .15f, count: 3, elasticity: .4f));
        if (punches.Count > 0) falledTweener = Tween.Together([.. punches]);
    }
}
