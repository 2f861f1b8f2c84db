using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The road that climbs past its prizes and through the gate of each tier, paved up to the player's best points.</summary>
public sealed class CupRoad : Component
{
    /// <summary>Canvas units from one stop to the next, and from the road's foot to the first.</summary>
    const float Pitch = 240, Foot = 150;

    public ScrollView scroll = null!;
    public UiRect paving = null!, marker = null!;

    /// <summary>Shows the points beside the hero.</summary>
    public UiRect flag = null!;
    public Label CupCount = null!;
    public HeroDisplayItem walker = null!;
    public SceneObject stops = null!;

    /// <summary>Says that the marker has the best points, which are more than the present ones.</summary>
    public SceneObject bestSign = null!;

    /// <summary>They page as far as the road goes.</summary>
    public SceneObject upBtn = null!, downBtn = null!;
    public DuanWeiRankItem prizeLeft = null!, prizeRight = null!;
    public TierGate gate = null!;
    public UiRect[] landscapes = [];

    /// <summary>The points of each stop, from 0 at the foot.</summary>
    readonly List<int> steps = [0];
    readonly List<DuanWeiRankItem> prizes = [];
    readonly List<TierGate> gates = [];

    /// <summary>The points at which the walker stands.</summary>
    float stood;

    /// <summary>The setting that holds how far the road was shown on this device.</summary>
    public static string SeenSetting => ZUserData.instance!.userId + "maxweiwang";

    public void Load()
    {
        if (prizes.Count == 0) Build();
        var player = ZUserData.instance!;
        walker.Init(HeroDisplayItem.PlayedSkin);
        var (seen, best) = (Settings.Int(SeenSetting), player.GetMaxWeiWang());
        bestSign.Active = best > player.GetUser().GetVal("weiwang", 0);
        Settings.Set(SeenSetting, best);
        Settings.Save();
        PlaceFlag(HeightOf(best));
        StopRoutines();
        stood = Math.Min(seen, best);
        ShowStatus();
        StartRoutine(Walk((int)stood, best));
    }

    /// <summary>The next prize that can't be claimed yet.</summary>
    public DuanWeiRankItem? Next => prizes.Find(static prize => prize.weiWang > ZUserData.instance!.GetMaxWeiWang());

    /// <summary>The highest prize that the player has reached with more than these points.</summary>
    public DuanWeiRankItem? ReachedSince(int points) =>
        prizes.FindLast(prize => prize.weiWang > points && prize.weiWang <= ZUserData.instance!.GetMaxWeiWang());

    public void ShowStatus()
    {
        prizes.ForEach(prize => prize.ShowStatus(stood));
        gates.ForEach(gate => gate.ShowStatus(stood));
    }

    /// <param name="direction">1 up, -1 down.</param>
    public void Page(int direction) =>
        scroll.Content.Tween(Prop.AnchoredY, ViewOf(ViewHeight / 2 - scroll.Content.AnchoredPosition.Y + direction * 2 * Pitch), .5f);

    /// <summary>Scrolls to the highest prize that can be claimed, unless it is in view.</summary>
    public void ShowWaiting()
    {
        if (prizes.FindLast(static prize => prize.CanClaim) is not { } waiting) return;
        var view = ViewOf(waiting.Object.Rect.AnchoredPosition.Y);
        if (Math.Abs(view - scroll.Content.AnchoredPosition.Y) > Pitch) scroll.Content.Tween(Prop.AnchoredY, view, .5f);
    }

    protected override void OnWake() => scroll.Moved += _ =>
    {
        var (y, top) = (scroll.Content.AnchoredPosition.Y, ViewHeight - scroll.Content.Size.Y);
        upBtn.Active = y > top + 1;
        downBtn.Active = y < -1;
    };

    float ViewHeight => scroll.Object.Rect.Size.Y;

    void Build()
    {
        var tiers = MWCupAward.Tiers.Skip(1).Select(static points => (Points: points, Prize: (Hashtable?)null));
        var rewards = MWCupAward.Road.Select(static row => (Points: MWCupAward.PointsOf(row), Prize: (Hashtable?)row));
        foreach (var (points, row) in rewards.Concat(tiers).OrderBy(static stop => stop.Points))
        {
            var y = Foot + steps.Count * Pitch;
            steps.Add(points);
            if (row is null)
            {
                gates.Add(Place(gate, y));
                gates[^1].Load(points);
                continue;
            }
            var isLeft = prizes.Count % 2 == 0;
            if (isLeft) Place(landscapes[prizes.Count / 2 % landscapes.Length], y);
            prizes.Add(Place(isLeft ? prizeLeft : prizeRight, y));
            prizes[^1].Load(row);
            prizes[^1].OnClaimed += static (prizes, from) => NewRankWidget.instance?.Claimed(prizes, from);
        }
        scroll.Content.SetSizeDeltaY(Foot + (steps.Count + 1) * Pitch);
    }

    T Place<T>(T template, float y) where T : Component
    {
        var made = template.Copy(stops);
        made.Object.Rect.SetAnchoredPosY(y);
        // Lower stops are nearer to the viewer, so they are drawn over the higher ones.
        made.Object.MoveFirst();
        return made;
    }

    /// <summary>The flag stands to the hero's right, unless it would cover the sign of a prize there.</summary>
    void PlaceFlag(float height)
    {
        const float SignsBelow = 160;
        var covers = prizes.Where(static (_, index) => index % 2 == 1).Any(prize => prize.Object.Rect.AnchoredPosition.Y - height is > 0 and < SignsBelow);
        var side = new Vector3(covers ? -1 : 1, 1, 1);
        flag.AnchoredPosition = flag.AnchoredPosition with { X = side.X * Math.Abs(flag.AnchoredPosition.X) };
        // The texts are turned back.
        flag.LocalScale = CupCount.Transform.LocalScale = bestSign.Transform.LocalScale = side;
    }

    float HeightOf(float points)
    {
        var passed = steps.FindLastIndex(step => step <= points);
        var beyond = passed == steps.Count - 1 ? 0 : (points - steps[passed]) / (steps[passed + 1] - steps[passed]);
        return Foot + (passed + beyond) * Pitch;
    }

    /// <summary>The content's position that has this height in the middle of the view.</summary>
    float ViewOf(float height) => Math.Clamp(ViewHeight / 2 - height, ViewHeight - scroll.Content.Size.Y, 0);

    IEnumerator Walk(int from, int to)
    {
        yield return StartRoutine(walker.Walk(from, to, StandAt));
        ShowWaiting();
    }

    void StandAt(float points)
    {
        foreach (var prize in prizes)
        {
            if (stood >= prize.weiWang || points < prize.weiWang) continue;
            prize.ShowStatus(points);
            prize.Pass();
        }
        foreach (var gate in gates) gate.ShowStatus(points);
        stood = points;
        var height = HeightOf(points);
        paving.SetSizeDeltaY(height);
        marker.SetAnchoredPosY(height);
        CupCount.Text = ((int)points).ToString();
        scroll.Content.SetAnchoredPosY(ViewOf(height));
    }
}
