using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The exploration's map on the screen: layers that scroll and zoom together, the hero on them, and what he walks over.</summary>
public sealed partial class NewPveMap : Component
{
    const float LargestScale = 2, ScaleStep = .05f;

    /// <summary>Pixels a second at which the view moves to a place.</summary>
    const float ScrollSpeed = 1000;

    /// <summary>Its content holds all layers.</summary>
    public ScrollView scroll = null!;

    public Image bg = null!;
    public NewPveMapOrnament mapOrnament = null!;
    public NewPveMapItem mapItem = null!;
    public NewPveMapGrid mapGrid = null!;
    public NewPveMapPlayer player = null!;
    public NewPveMapFog fog = null!;
    public NewPveRangeName rangeName = null!;
    public ControlScale control = null!;

    /// <summary>They point at the hero and at the treasure while those are out of view.</summary>
    public NewPvePlayerPos playerPos = null!, baoZangPos = null!;

    /// <summary>Points at a thing on the map.</summary>
    public FingerEffect finger = null!;

    float _lastScale = -1;

    /// <summary>The map has been shown once.</summary>
    public bool loadComplete { get; private set; }

    public float Scale => scroll.Content.LocalScale.X;

    static float UsualScale => GamePara.gameConfig.GetVal("pve_suofang_bili", 1f);

    static PveMap Map => PveMap.Instance!;

    Vector2 View => (scroll.Viewport ?? scroll.Object.Rect).Size;

    /// <summary>The smallest zoom at which the map covers the view.</summary>
    float SmallestScale => MathF.Max(View.X / scroll.Content.Size.X, View.Y / scroll.Content.Size.Y);

    /// <summary>Shows the state of the map.</summary>
    /// <param name="firstLoad">Builds all layers, and moves the view to the hero.</param>
    public void Load(bool firstLoad)
    {
        _mosterScarepos = ZMethodTool.Split(GamePara.gameConfig.GetVal("guaiwu_jingjie", ""), ',', 0);
        if (firstLoad)
        {
            scroll.Content.SetSize(Map.GetBgSize());
            bg.Sprite = Map.bgSp;
            mapOrnament.Load(Map);
            rangeName.Load(Map, SmallestScale);
            mapGrid.Load(Map);
        }
        else mapGrid.scrollLoop.FlushData();
        mapItem.Load(Map);
        player.Load(Map);
        playerPos.LoadHead();
        fog.Load(Map.gridCount);

        var cell = new GridPos(NewPveMapData.SERVER_DATA.GetVal("pos_x", 0), NewPveMapData.SERVER_DATA.GetVal("pos_y", 0));
        player.SetPos(cell);
        NewPveMapData.UnlockFogPlayerPos(cell);
        fog.UpdateData(NewPveMapData.UNLOCK_FOG, anima: false);
        if (firstLoad)
        {
            MoveCenter(cell, animation: false);
            SetScale(UsualScale);
        }
        loadComplete = true;
        FlushLayers();
    }

    /// <summary>Zooms within the limits, with the hero in the middle.</summary>
    public void SetScale(float scale)
    {
        var smallest = SmallestScale;
        SetScaleFinally(Math.Clamp(scale, smallest, Math.Max(smallest, LargestScale)));
        MoveCenter(player.GetPos(), animation: false);
        rangeName.Object.Active = Scale * .95f < smallest && Scale < UsualScale;
    }

    /// <summary>Zooms linearly. The routine ends when the zoom does.</summary>
    public Routine SetScale(float start, float end, float totalTime) => StartRoutine(SetScaleTask(start, end, totalTime));

    public void SetScaleFinally(float scale)
    {
        scroll.Content.LocalScale = new(scale, scale, 1);
        scroll.Stop();
    }

    /// <summary>Zooms by one step of the wheel, at most once a frame.</summary>
    public void ScaleChange(float val)
    {
        if (ZUserData.instance is { isPlayStory: true } || _lastScale == Time.Now) return;
        _lastScale = Time.Now;
        SetScale(Scale + (val > 0 ? ScaleStep : -ScaleStep));
    }

    /// <summary>Moves the view to a cell, as far as the map reaches. Returns the seconds that it takes.</summary>
    public float MoveCenter(GridPos gridPos, bool animation) => _MoveCenterAnchoredPos(Map.GetAnchoredPos(gridPos), animation);

    public void MoveCenterPlayer() => MoveCenter(player.GetPos(), animation: true);

    public void MoveCenterBaoZang()
    {
        if (mapItem.baoZangItem is { } treasure) MoveCenter(treasure.pos, animation: true);
    }

    /// <summary>Points a finger at a thing on the map until the player taps.</summary>
    public Routine MoveTargetAndFinger(PveItemBase pveItem) => StartRoutine(Point(pveItem));

    protected override void OnWake()
    {
        // Steps of other screens zoom a map that is nothing but a scroll view.
        if (control is null) return;
        control.onChangeScale += ScaleChange;
        mapGrid.onClickGrid += ClickGrid;
        mapItem.Flushed += CheckDistance;
        player.onPlayerPos += playerPos.Load;
        mapItem.onBaoZangPos += baoZangPos.Load;
        scroll.Moved += _ => FlushLayers();
    }

    /// <summary>The layers scroll with the ground below them, so they don't notice it.</summary>
    void FlushLayers()
    {
        if (!loadComplete) return;
        // A window that has grown may show more than the map covers at this zoom.
        if (Scale < SmallestScale) SetScale(Scale);
        mapOrnament.FlushContent();
        mapGrid.scrollLoop.FlushContent();
        mapItem.FlushContent();
    }

    float _MoveCenterAnchoredPos(Vector2 anchoredPosition, bool animation)
    {
        var ground = scroll.Content;
        var limit = Vector2.Abs(ground.Size * Scale - View) / 2;
        var target = Vector2.Clamp(-anchoredPosition * Scale, -limit, limit);
        ground.StopTweens();
        scroll.Stop();
        if (!animation)
        {
            ground.AnchoredPosition = target;
            return 0;
        }
        var seconds = Vector2.Distance(target, ground.AnchoredPosition) / ScrollSpeed;
        ground.Tween(Prop.Anchored, target, seconds);
        return seconds;
    }

    /// <summary>Draws the mist back from a thing that lies under it.</summary>
    public void Uncover(PveItemBase item)
    {
        if (!NewPveMapData.LOCK_FOG_ITEM.Contains(item)) return;
        NewPveMapData.UnlockFogBaseItem(item);
        fog.UpdateData(NewPveMapData.UNLOCK_FOG, anima: true);
    }

    IEnumerator Point(PveItemBase item)
    {
        Uncover(item);
        yield return new WaitSeconds(MoveCenter(item.pos, animation: true));
        finger.Object.Rect.AnchoredPosition = Map.GetAnchoredPos(item.pos, item.GetModel());
        finger.LoadContent("", -1);
        finger.PlayAnim();
        while (!Pointer.WentDown(PointerButton.Left)) yield return null;
        finger.StopAnim();
    }

    IEnumerator SetScaleTask(float start, float end, float totalTime)
    {
        for (var t = 0f; t < totalTime; t += Time.Delta)
        {
            SetScaleFinally(float.Lerp(start, end, t / totalTime));
            yield return null;
        }
        SetScaleFinally(end);
    }
}
