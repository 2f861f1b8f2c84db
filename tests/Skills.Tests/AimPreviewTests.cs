/*
 * Compares the aiming previews of skills with what the skills then do. The tests start a fight,
 * drag a skill to a point through NFSkillTips and read the drawn lines from its current tip; the
 * flight tests then cast the skill at the same point and measure how far the units it makes stray
 * from those lines. The others give one skill's table row a different preview type and data, and
 * check what is drawn, what is logged and what remains afterwards. Points are compared with Z set
 * to 0.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Skills.Tests;

public sealed class AimPreviewTests : FightTest
{
    const int Volley = 20010;

    static NFSkillTips Tips => NFSkillTips.current!;

    static List<Vector3> Path => ((SkillTipShape)Tips.tip!).Lines[0].Points;

    static Vector2 OnScreen(Vector3 point) => NFController.FightPointToScreenPoint(point);

    static int Shown => Tips.Object.FindAllBelow<Visual>().Count;

    /// <summary>Drags a skill whose row is given another preview.</summary>
    static NFSkillInfo Drag(AssistType type, string data, Vector3 point)
    {
        // The row is changed before the drag starts, since the preview is made from it.
        var row = GamePara.GetSkillConfig(Volley)!;
        (row["assisttype"], row["assistdata"]) = ((int)type, data);
        var skill = Left.GetSkillInfo(Volley, 0)!;
        Tips.StartDrag(skill, OnScreen(point));
        return skill;
    }

    /// <summary>
    /// Projects the point on each piece between neighbouring points and takes the nearest. For a
    /// piece from (0, 0, 0) to (4, 0, 0) and the point (1, 3, 0), the share is 4 / 16 = .25, the
    /// foot (1, 0, 0) and the distance 3. The path needs two points or more, as Min throws on an
    /// empty sequence.
    /// </summary>
    static float DistanceToPath(List<Vector3> path, Vector3 point) => path.Zip(path.Skip(1), (a, b) =>
        Vector3.Distance(point, VectorMaths.Lerp(a, b, Vector3.Dot(point - a, b - a) / (b - a).LengthSquared()))).Min();

    void Begin(string castle = "") => Start(new(Deck: $"0,{Volley}"), new(Castle: Castle(castle)));

    [Theory]
    [InlineData(20010, 4, 5)]
    [InlineData(20012, 14, -2)]
    [InlineData(20055, 8, 7)]
    [InlineData(40011, 12, 3)]
    [InlineData(80020, 0, 0)]
    [InlineData(80032, 10, 4)]
    [InlineData(10205, 12, 2)]
    public void The_shot_flies_where_the_preview_said(int id, float x, float y)
    {
        Start(new(Deck: $"0,{id}"));
        var control = NFController.current!;
        PlayUntil(control.CanControl);
        control.canAutoAttack = false;
        var skill = Left.GetSkillInfo(id, 0)!;
        var aim = OnScreen(new(x, y, 0));
        control.SetTarget(aim, auto: false, id);
        Play(.3);
        Tips.StartDrag(skill, aim);
        // Places where the shot stops may lie off the drawn path; they are appended, so the
        // stretch leading to them counts as promised too.
        List<Vector3> promised = [.. Path, .. ((NFSkillTipBase)Tips.tip!).StopPoses.OfType<Vector3>().Except(Path)];
        Left.energy = 10;
        control.AttackCD(id);
        control.Attack(auto: false, aim, skill, 0, selfClick: false);

        PlayUntil(() => Left.team!.arrows.Count > 0, 2);
        var arrow = Left.team!.arrows.First!.Value;
        List<Vector3> flown = [];
        // Collects one point a frame until the shot ends or has passed the aimed X.
        PlayUntil(() =>
        {
            if (arrow.Active) flown.Add(arrow.Transform.Position.SetZ(0));
            return !arrow.Active || flown[^1].X > x;
        });
        Assert.InRange(flown[^1].X, x - 2, x + 2);
        Assert.InRange(flown.Max(point => DistanceToPath(promised, point)), 0, .8f);
        Assert.InRange(DistanceToPath(promised, flown[^1]), 0, .4f);
    }

    [Fact]
    public void Every_skill_flies_along_its_preview()
    {
        // These types draw no path that a flight could be held against.
        AssistType[] pathless = [AssistType.None, AssistType.Range, AssistType.CastleCoreRange];
        var rows = GamePara.nfskill.Values.Where(row => !pathless.Contains((AssistType)row.GetVal("assisttype", 0)));
        // The hero's rig decides where a shot leaves, so cards are cast by each hero in turn.
        var heroes = GamePara.nfrole.Keys.Select(int.Parse).Order().ToArray();
        // Owner 0 means that no hero owns the card, and only then does the turn decide. With three
        // heroes, rows 0, 3 and 6 would go to the first.
        var casts = rows.Select((row, index) => (Id: row.GetVal("id", 0), Owner: Game.FightTest.OwnerOf(row), Turn: heroes[index % heroes.Length])).ToList();
        // Keeps the test from passing on a table that yields few or no rows.
        Assert.True(casts.Count > 40);
        var lies = casts.SelectMany(cast => Lies(cast.Id, cast.Owner == 0 ? cast.Turn : cast.Owner)).ToList();
        Assert.True(lies.Count == 0, string.Join('\n', lies));
        Assert.Empty(Errors);
    }

    /// <summary>Casts a skill into the open air and says where the flight of what it makes first differs from its preview.</summary>
    IEnumerable<string> Lies(int id, int hero)
    {
        Vector3 target = new(6, 4, 0);
        // A legend takes the first place of the deck, other skills the one after it.
        Start(new(hero, GamePara.GetSkillConfig(id).GetVal("category", 0) == NFSkillInfo.Legend ? $"{id}" : $"0,{id}"));
        var control = NFController.current!;
        PlayUntil(control.CanControl);
        control.canAutoAttack = false;
        var skill = Left.skillInfos.Find(skill => skill.id == id)!;
        control.SetTarget(OnScreen(target), auto: false, id);
        Play(.3);
        Tips.StartDrag(skill, OnScreen(target));
        // Copied, so that the preview can change during the cast without changing what was
        // promised.
        var lines = ((SkillTipShape)Tips.tip!).Lines.Select(line => line.Points.ToList()).ToList();
        var data = new AssistData(skill.info.GetVal("assistdata", "")!);
        // A volley fills the space between its lines, and a wide line allows for weaving.
        var tolerance = (lines.Count > 1 ? 1.5f : 1) + data.Tag(NFSkillTips.CIRCLECHECKPENETRATE) / 2;
        if (lines.Count == 0) lines = FanRays(data, target);
        // What is missing from this set later counts as made by the cast. Records created in
        // advance are left out of it on purpose, so that they count once they come alive.
        var old = NFUnit.AllRecords.Where(record => !record.preCreate).ToHashSet();
        Game.FightTest.Refill(Left, skill);
        control.Attack(auto: false, OnScreen(target), skill, 0, selfClick: false);

        Dictionary<NFUnitInfo, List<Vector3>> flights = [];
        for (var step = 0; step < 160; step++)
        {
            Play(HeadlessFight.Frame);
            foreach (var record in NFUnit.AllRecords.Except(old))
            {
                if (record is not { preCreate: false, destroyed: false, unit: { } unit and not NFBuff }) continue;
                // The first unit seen settles which template is followed; whatever else appears on
                // the way is ignored.
                if (flights.Count > 0 && flights.Keys.First().templateId != record.templateId) continue;
                flights.TryAdd(record, []);
                flights[record].Add(unit.Transform.Position.SetZ(0));
            }
        }
        if (flights.Count == 0) yield return $"{id} makes nothing";
        foreach (var flight in flights.Values)
        {
            // Only the way up to the target's X is judged. A flight that starts beyond it is
            // judged by its first point.
            var way = flight.TakeWhile(point => point.X <= target.X).DefaultIfEmpty(flight[0]);
            // Each flight is held against the line that suits it best, by its worst point. Points
            // beyond the line's end count as 0 here; the check of the reach below deals with them.
            var miss = lines.Min(line => way.Max(point => point.X > line[^1].X ? 0 : DistanceToPath(line, point)));
            if (miss > tolerance) yield return $"{id} of {hero} strays by {miss}";
            var (shown, reached) = (lines[0][^1].X, flight.Max(point => point.X));
            // A beam stays where it starts, and a servant is slow and stops to fight.
            var isShot = flights.Keys.First().unit is not NFServant && reached > flight[0].X + 1;
            var foe = Right.Transform.Position.X;
            // Both ends are cut off at the foe, who stops a shot. With the foe at 14, a line to 20
            // and a flight to 15 both count as 14 and agree.
            if (lines.Count == 1 && isShot && Math.Abs(Math.Min(reached, foe) - Math.Min(shown, foe)) > 2)
                yield return $"{id} of {hero} reaches {reached}, its line {shown}";
        }
    }

    /// <summary>The edges of a straight fan and rays between them.</summary>
    static List<List<Vector3>> FanRays(AssistData data, Vector3 target)
    {
        Assert.IsType<NFSkillTipLineSector>(Tips.tip);
        var edges = data.Edges(exactly: true);
        var start = Left.heart!.Position.SetZ(0);
        // Edges of -20 and 20 would give rays at -20, -10, 0, 10 and 20. Each is twice as long as
        // the way to the target, so a flight that far doesn't run past its end.
        return
        [
            .. from share in (float[])[0, .25f, .5f, .75f, 1]
               let way = (target - start).Rotate(float.Lerp(edges[0].Number(0), edges[1].Number(0), share), Vector3.UnitZ)
               select (List<Vector3>)[start, start + 2 * way],
        ];
    }

    [Fact]
    public void Every_skill_with_a_preview_shows_one()
    {
        Begin();
        foreach (var id in GamePara.nfskill.Keys.Select(int.Parse))
        {
            Tips.StartDrag(NFSkillInfo.Create(id, Left, 0, 1, 0), OnScreen(new(1, 3, 0)));
            // A range preview is known by its effect, the others by the visuals below the tips
            // object.
            var shows = Tips.tip is NFSkillTipRange range ? range.effectTrans is not null : Shown > 0;
            Assert.True(shows == (GamePara.GetSkillConfig(id).GetVal("assisttype", 0) != 0), $"skill {id}");
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(AssistType.BeeLine, "ANG[5]|ANG[-5]", 2)]
    [InlineData(AssistType.Curve, "8.5,1.6,PT[1],BMR[2]", 2)]
    [InlineData(AssistType.Bezier, "4|8,BT[1]", 2)]
    [InlineData(AssistType.Sector, "8.5,1.6,EOY[1]|8.5,1.6,EOY[-1],PT[1]", 1)]
    [InlineData(AssistType.LineSector, "-20|20,PT[1],AS[4]", 1)]
    [InlineData(AssistType.BezierSector, "2|8", 1)]
    [InlineData(AssistType.NewBezier, "1,0.5,0,2,0.3,1,PT[1]|0,1,8", 2)]
    [InlineData(AssistType.NewBezierSector, "0,1,8|0,0,0,3,PT[1]", 1)]
    public void A_shape_draws_allocates_nothing_and_gives_all_back(AssistType type, string data, int pictures)
    {
        Begin();
        var skill = Drag(type, data, new(6, 3, 0));
        Assert.Equal(pictures, Shown);
        // Dragging to the same point again has to reuse everything that the first drag made.
        Assert.Equal(0, GarbageOf(() => Tips.Drag(skill, OnScreen(new(6, 3, 0)))));
        Tips.CancelDrag(skill);
        // A drag that still arrives after the cancel must not bring the preview back.
        Tips.Drag(skill, default);
        Assert.Equal(0, Shown);
    }

    [Theory]
    [InlineData(AssistType.Curve, "fast,1.6")]
    [InlineData(AssistType.Sector, "8.5,1.6")]
    [InlineData(AssistType.NewBezier, "7,1,8")]
    [InlineData(AssistType.CastleCoreRange, "aim-ring")]
    public void A_broken_row_is_one_log_line(AssistType type, string data)
    {
        Begin();
        // Drags twice, at the start and once more, yet the single error below allows no second
        // line.
        Tips.Drag(Drag(type, data, Vector3.Zero), default);
        Assert.Contains("错误的配置信息:" + data, Assert.Single(Errors));
        Assert.Equal(0, Shown);
    }

    [Fact]
    public void A_line_passes_parts_until_its_budget_is_spent_and_pulses_them()
    {
        Begin("7000@5,0 7000@6,0 7000@7,0");
        // Sorted by X, so that the line from the left meets walls[0] first.
        var walls = Enumerable.Range(5, 3).Select(x => PartAt(RightCastle, x, 0)!).OrderBy(wall => wall.Transform.Position.X).ToList();
        // Brings the hero's heart level with the wall's. With the heart 1.5 above his position and
        // the wall's at 4, he is placed at 2.5.
        Left.PlaceAt(Left.Transform.Position.SetY(walls[0].heart!.Position.Y - (Left.heart!.Position.Y - Left.Transform.Position.Y)));
        Right.PlaceAt(new(18, 8, 0));
        // One more than a wall's hardness pays for the first wall but not for an equal second.
        // With a hardness of 3, the budget of 4 leaves 1, and the line ends at the second wall.
        Drag(AssistType.BeeLine, $"PT[{walls[0].GetDefP("hardness", 0) + 1}]", walls[0].heart!.Position);
        Assert.Equal(walls[1].nfCollider.colls[0].Bounds.X, Path[^1].X, .01f);
        Play(.04);
        // The wall that stops the line pulses as well; the one behind it doesn't.
        Assert.Equal([true, true, false], walls.Select(wall => wall.Get<AddColorControl>()!.BackColor.R > 0));
        Tips.Clear();
        Assert.All(walls, wall => Assert.Equal((Color.Black, Color.White), (wall.Get<AddColorControl>()!.BackColor, wall.Get<AddColorControl>()!.Color)));
    }

    /// <summary>
    /// Only the listed lanes count: with "01" a height of 5 snaps to 1.73, though lane 2 at 5.6
    /// would be nearer. X comes out as 5 instead of the aimed 9 because of LIMX[5].
    /// </summary>
    [Theory]
    [InlineData("01", 5, 1.73f)]
    [InlineData("2", 0, 5.6f)]
    [InlineData("012", -9, -2.2f)]
    [InlineData("9", 9, 7.65f)]
    public void A_castle_core_range_snaps_to_its_lanes(string lanes, float y, float snapped)
    {
        Begin();
        Drag(AssistType.CastleCoreRange, $"aim-ring,{lanes}|LIMX[5]", new(9, y, 0));
        Assert.Equal(new Vector3(5, snapped, 0), ((NFSkillTipRange)Tips.tip!).effectTrans!.Position);
    }
}
