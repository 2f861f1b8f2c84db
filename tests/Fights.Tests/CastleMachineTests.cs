/*
 * Puts single castle parts into a duel and checks what each does, alone, beside others or under a
 * rider. Layouts are texts of id@column,row; Open sets the given parts on a floor in the left
 * castle, while OpenWithRider also seats a second part on the last one and returns its carrier.
 * Tests then play on, look parts up by cell and compare health, status values or the effects on
 * the field. Destroy removes a part at a chosen moment to show what depends on it.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class CastleMachineTests : FightTest
{
    /// <summary>
    /// Carries columns 5 to 7, so tests place their parts from row 1 upwards there.
    /// </summary>
    const string Floor = "7000@5,0 7000@6,0 7000@7,0";

    [Fact]
    public void The_front_one_of_a_row_of_ray_tubes_fires_for_those_behind_it()
    {
        Open("7107@5,1 7107@6,1 7107@7,1");
        Play(1);
        // Column 7 is the front. It counts two tubes behind it and shows its bar, while the others
        // wait with theirs hidden.
        Assert.Equal([(0, true), (1, true), (2, false)], Enumerable.Range(5, 3).Select(TubeAt));
        Destroy(PartAt(LeftCastle, 7, 1)!);
        Play(1);
        // With column 7 gone, the tube at 6 takes over with the one left behind it.
        Assert.Equal([(0, true), (1, false)], Enumerable.Range(5, 2).Select(TubeAt));
        Assert.Empty(Errors);

        (int Behind, bool Waits) TubeAt(int x)
        {
            // Looks the tube up afresh on each call and throws if the cell is empty.
            var tube = PartAt(LeftCastle, x, 1)!;
            var startBar = tube.Get<NFProgressBarManager>()!.GetBar(ActionIntervalBar.Layer, ActionIntervalBar.BarName)!;
            return (tube.GetP<int>("叠加次数", noSec: true), startBar.SubjectHidden);
        }
    }

    [Fact]
    public void A_ray_tube_shoots_itself_once_the_one_in_front_is_gone()
    {
        Start(new Duelist(100005, Castle: Castle($"{Floor} 7107@5,1 7107@6,1")), new(100009, Castle: Castle($"{Floor} 7013@7,1")));
        Play(1);
        // Leaves the tube at column 5, which until now was waiting behind this one.
        Destroy(PartAt(LeftCastle, 6, 1)!);
        var wall = PartAt(RightCastle, 7, 1)!;
        PlayUntil(() => wall.hp < wall.maxHp, 14);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_jammed_horn_boosts_no_longer_than_another()
    {
        Open("7000@5,1 7101@5,0 7007@7,1");
        var cannon = PartAt(LeftCastle, 7, 1)!;
        // The horn is found by its template among the servants rather than by its cell.
        var horn = Left.team!.servants.First(static part => part.templateId == "YP_02610");
        var blown = false;
        // Stays true once the boost has been announced, whatever notices follow.
        horn.OnNoticeEvent += (name, _) => blown |= name == "加速";
        PlayUntil(() => blown, 25);
        // Jammed only after it has blown: the boost is already running and has to end although the
        // horn's logic stands still.
        horn.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        Play(1.5);
        List<NFUnit> shots = [];
        // Attached after the boost should be over, so the first shot in the list is one that ought
        // to be plain.
        cannon.GetInfo()!.OnCreatorCreateUnit += made => shots.Add(made.createUnit!.unit!);
        PlayUntil(() => shots.Count > 0, 15);
        // A shot still boosted would have a current attack above its base value.
        Assert.Equal(shots[0].GetP<float>("attack", noSec: true), shots[0].GetStatusP<float>(NFUnit.StatusType.ATTACK), .01f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_fog_outlasts_its_toad_and_then_gives_everything_back()
    {
        Open("7102@7,1");
        // Taken before the fog comes, as the value to return to.
        var usual = Left.GetStatusP<float>(NFUnit.StatusType.GETHARM);
        PlayUntil(() => !Left.showHP);
        Destroy(PartAt(LeftCastle, 7, 1)!);
        Play(2);
        // Two seconds after the toad's end the fog is still at work; seven seconds after it, the
        // value must be exactly the old one.
        Assert.True(Left.GetStatusP<float>(NFUnit.StatusType.GETHARM) < usual);
        Play(5);
        Assert.Equal(usual, Left.GetStatusP<float>(NFUnit.StatusType.GETHARM));
        Assert.True(Left.showHP);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_iron_cover_takes_the_hits_of_its_part_until_it_breaks()
    {
        var prism = OpenWithRider(7118, 7104);
        // The cover swallows two blows of 200. The third, of 50, reaches the prism in full, so the
        // loss from full health goes 0, 0, 50.
        foreach (var (damage, lost) in ((float, float)[])[(200, 0), (200, 0), (50, 50)])
        {
            prism.Harm(NFHarmEvent.Create(1, 1, null, damage, prism, prism));
            Play(1);
            Assert.Equal(prism.maxHp - lost, prism.hp);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(7003, "0,0")]
    [InlineData(7010, "0,0")]
    [InlineData(7012, "0,0 0,2")]
    [InlineData(7018, "0,0 0,2")]
    [InlineData(7016, "0,0 1,0")]
    [InlineData(7008, "0,0 0,2 1,0 1,2")]
    [InlineData(7112, "0,0 0,2 1,0 1,2")]
    public void The_masks_of_the_iron_cover_lie_on_every_second_cell_and_hide_the_part_exactly(int part, string masked)
    {
        var cellSize = new Vector2(75f / 28, 50f / 49);
        // At column 6 a part two cells wide covers 6 and 7 and still stands on the floor.
        var castle = CastleWithRider(part, 7104, column: 6);
        // The same castle on both sides, so the mirrored one is checked as well.
        Start(new Duelist(Castle: castle), new(Castle: castle));
        Play(1);
        foreach (var side in (LoadMap[])[LeftCastle, RightCastle])
        {
            var cover = side.pageExtDic[PartAt(side, 6, 1)!];
            var masks = cover.Object.FindAllBelow<SpriteEffectShadow>();
            // Sorted as text, since the order in which the masks are found does not matter.
            Assert.Equal(masked.Split(' '), masks.Select(mask => CellAt(mask.Transform.Position)).Order());

            var plates = cover.Object.FindAllSwitchedOn<SpriteVisual>()
                .Where(static visual => visual.Sprite!.Name.EndsWith("iron-plate", StringComparison.Ordinal)).ToList();
            var cells = PartShape.FromRow(GamePara.castle_parts[part]).Cells;
            // One plate for each cell of the part's shape, measured at the middle of the plate's
            // picture.
            Assert.Equal(cells.Select(static cell => $"{cell.X},{cell.Y}").Order(),
                plates.Select(plate => CellAt(plate.Transform.PointToWorld(plate.Sprite!.Box.Center.WithZ()))).Order());
            Assert.All(plates, plate => Assert.Equal(UIMap.CellSize, plate.Sprite!.Size));

            Destroy(cover);
            Play(.1);
            // One burst of shards for each mask. The masks were collected before the cover was
            // destroyed.
            Assert.Equal(masks.Count,
                Fight.Object.FindAllBelow<FightEffect>().Count(static effect => effect.Name.StartsWith("iron-shards", StringComparison.Ordinal)));
            // The shards are counted over the whole fight, so those of the left side must be gone
            // before the right side is counted.
            Play(2);

            // Not rounded to whole cells, so that a plate beside its cell shows.
            string CellAt(Vector3 world)
            {
                // Measured in the cover's own space, so both sides give the same cells although
                // one is mirrored.
                var place = cover.Transform.PointFromWorld(world).XY() / cellSize;
                // Adding 0 turns a negative zero into a plain one, which would otherwise be
                // written as -0 and match no cell.
                return FormattableString.Invariant($"{MathF.Round(place.X, 2) + 0},{MathF.Round(place.Y, 2) + 0}");
            }
        }
        Assert.Empty(Errors);
    }

    [Theory, InlineData(7104), InlineData(7113)]
    public void A_rider_falls_with_the_part_that_it_sits_on(int rider)
    {
        var bow = OpenWithRider(7010, rider);
        // The rider's record is fetched while its carrier still stands, because it is looked up
        // through the carrier.
        var record = LeftCastle.pageExtDic[bow].GetInfo()!;
        Destroy(bow);
        Play(2);
        Assert.True(record.destroyed);
        // Inactive objects are searched too, so a rider that is merely hidden would be found.
        Assert.DoesNotContain(bow.Object.FindAllBelow<NFServant>(inactiveToo: true), unit => unit != bow);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_part_above_the_playable_height_and_its_rider_join_the_fight_once_they_have_fallen_into_it()
    {
        // Row 16 lies above the playable height, so both start outside the fight.
        var bow = OpenWithRider(7010, 7104, row: 16);
        NFUnit[] both = [bow, LeftCastle.pageExtDic[bow]];
        // Checked before any more time passes: both stand still and cannot be targeted.
        Assert.All(both, static unit => Assert.True(unit.GetStatusP<bool>(NFUnit.StatusType.STOPLOGIC) && unit.tags!.HasTag(NFFight.UnsearchableTag)));

        Play(4);
        // Neither mark may be left on either of them.
        Assert.All(both, static unit => Assert.False(unit.GetStatusP<bool>(NFUnit.StatusType.STOPLOGIC) || unit.tags!.HasTag(NFFight.UnsearchableTag)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_hero_at_the_mirror_shoots_two_harmless_phantoms_until_it_breaks()
    {
        Open("7026@5,1");
        var mirror = PartAt(LeftCastle, 5, 1)!;
        // Set slightly above the mirror, so that he comes down onto it.
        Left.PlaceAt(mirror.Transform.Position.AddY(.5f));
        Play(1.5);
        Left.Attack(Left.attackInfo!, Right.heart!.Position.XY());
        PlayUntil(() => Left.team!.arrows.Count(arrow => arrow.tags!.HasTag("幻象")) == 2);
        Destroy(mirror);
        Play(1);
        // The buff has to go with the mirror that gave it.
        Assert.DoesNotContain(Left.GetInfo()!.nowBuffs, buff => buff.templateId == "BF_02120");
        Assert.Empty(Errors);
    }

    [Theory, InlineData(7118, false), InlineData(7032, true)]
    public void A_prism_turns_away_a_beam_that_passes_other_parts(int part, bool reachesHero)
    {
        Start(new Duelist(Castle: Castle($"{Floor} {part}@7,1")), new(Castle: Castle($"{Floor} 7111@7,1")));
        var front = PartAt(LeftCastle, 7, 1)!;
        PlayUntil(() => front.hp < front.maxHp, 20);
        // Gives the beam time to go on to the hero after it has struck the front part.
        Play(2);
        Assert.Equal(reachesHero, Left.hp < Left.maxHp);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_hamster_wheel_has_no_belts_while_its_logic_is_stopped()
    {
        Open("7010@5,1 7031@6,1 7007@7,1");
        var wheel = PartAt(LeftCastle, 6, 1)!;
        // One belt for each neighbour, the bow on the left and the cannon on the right.
        PlayUntil(() => Belts() == 2);
        wheel.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        Play(.5);
        Assert.Equal(0, Belts());
        // Takes back the very value that was added, after which the belts must return by
        // themselves.
        wheel.RemovePConver(NFUnit.StatusType.STOPLOGIC, true);
        Play(.5);
        Assert.Equal(2, Belts());
        Assert.Empty(Errors);

        static int Belts() => Fight.Object.FindAllBelow<FightEffect>().Count(static effect => effect.Name.StartsWith("link-belt", StringComparison.Ordinal));
    }

    [Fact]
    public void The_spring_throws_a_hero_up()
    {
        Open("7006@5,1");
        var pad = PartAt(LeftCastle, 5, 1)!.Transform.Position;
        Left.PlaceAt(pad);
        // More than four units above the pad, so a small hop is not enough.
        PlayUntil(() => Left.Transform.Position.Y > pad.Y + 4);
        Assert.Empty(Errors);
    }

    [Theory, InlineData(100009), InlineData(100002)]
    public void The_bell_knocks_a_shot_away_before_it_hits_and_then_rests(int enemy)
    {
        Start(new Duelist(Castle: Castle($"{Floor} 7100@7,1")), new(enemy));
        var bell = PartAt(LeftCastle, 7, 1)!;
        // The first shot is knocked away. The second comes three seconds later, while the bell
        // still rests, and does harm.
        foreach (var unharmed in (bool[])[true, false])
        {
            Right.Attack(Right.attackInfo!, bell.heart!.Position.XY());
            Play(3);
            Assert.Equal(unharmed, bell.hp == bell.maxHp);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_bee_flies_over_and_stings_once()
    {
        Open("7106@7,1");
        PlayUntil(() => Right.hp < Right.maxHp, 11);
        Play(1);
        // Exactly one bee a second after the sting: it has neither vanished nor been joined by
        // another.
        Assert.Single(Left.team!.servants, servant => servant.templateId == "YP_02651");
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_frost_field_freezes_a_shot_and_lets_it_fly_on_when_it_melts()
    {
        Open("7105@7,1");
        PlayUntil(() => Left.team!.rangeitems.Any(area => area.templateId == "Range_02630"), 15);
        var field = Left.team!.rangeitems.First(area => area.templateId == "Range_02630");
        // Lets the field settle before a shot is sent into it.
        Play(2);
        Right.Attack(Right.attackInfo!, field.Transform.Position.XY());
        PlayUntil(() => Right.team!.arrows.Any(arrow => arrow.GetStatusP<bool>(NFUnit.StatusType.STOPLOGIC)), 2);
        var shot = Right.team!.arrows.First();
        // The shot must come free within three seconds.
        PlayUntil(() => !shot.GetStatusP<bool>(NFUnit.StatusType.STOPLOGIC), 3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_weapon_also_hurts_the_other_side_from_the_right()
    {
        foreach (var weapon in (int[])[7007, 7008, 7011, 7015, 7020, 7029, 7040, 7041, 7106, 7107, 7111, 7112, 7114, 7115, 7116, 7117])
        {
            // A new fight for each weapon, which stands on the right this time, with two parts on
            // the left as targets.
            Start(new Duelist(100005, Castle: Castle($"{Floor} 7032@5,1 7013@7,1")), new(100009, Castle: Castle($"{Floor} {weapon}@6,1")));
            // Copied before the fighting, so a victim that is destroyed and leaves its team is
            // still checked.
            var victims = Left.team!.roles.Concat(Left.team.stages).Concat(Left.team.servants).ToList();
            // For this one weapon the right side's first servant is brought down at once; the
            // others are left to work by themselves.
            if (weapon == 7011) Destroy(Right.team!.servants.First());
            Play(14);
            Assert.True(victims.Exists(victim => victim.hp < victim.maxHp), $"{weapon} hurt nothing");
            Assert.Empty(Errors);
        }
    }

    [Theory]
    [InlineData(0, 2, 2, -6, 1.8, 5.4)]
    [InlineData(-3, 0, 5, 0, -4.5, 0)]
    public void The_meatball_is_mirrored_on_the_side_it_meets_and_loses_speed(float x, float y, float speedX, float speedY, float afterX, float afterY)
    {
        // The area spans -2 to 2 in X and -1 to 1 in Y. From above, at (0, 2), the speed (2, -6)
        // has its Y turned round and both parts cut to .9, giving (1.8, 5.4). From the left, X is
        // turned instead.
        var after = NFActionMount_02070_1.Bounce(new(x, y), new(speedX, speedY), new Area(-2, -1, 4, 2), .9f);
        Assert.True(Vector2.Distance(new(afterX, afterY), after) < .001f, $"{after}");
    }

    [Theory]
    [InlineData(7025, "Range_02090")]
    [InlineData(7027, "Range_02100")]
    public void A_basin_lets_a_shot_be_that_only_the_other_client_knew(int basin, string field)
    {
        Open($"{basin}@7,1");
        PlayUntil(() => Left.team!.rangeitems.Any(area => area.templateId == field));
        // The other client's packet has emptied "同步对象" while this one's was on its way.
        var tree = Left.team!.rangeitems.First(area => area.templateId == field).actionTrees.Find(static tree => tree.name == "附着")!;
        ((NFActionSync)tree.actions[4]).Recive(new() { [NFActionSync.K_BBVAL] = new object?[] { new object?[] { 77 } } }, 1);
        Play(.5);
        Assert.Empty(Errors);
    }

    static void Destroy(NFUnit part) => part.MyDestroy(NFDestroyEvent.OfItself(part));

    /// <summary>Returns the part that carries the rider.</summary>
    static NFHarmableUnit OpenWithRider(int part, int rider, int row = 1)
    {
        // Returns once the fight has started. The carrier is then sought in column 7 from row 1 up
        // to the row asked for, and the first part found is taken.
        Start(new Duelist(100005, Castle: CastleWithRider(part, rider, row)), new(100009));
        // From higher up it has fallen some rows by now.
        return Enumerable.Range(1, row).Select(static y => PartAt(LeftCastle, 7, y)).OfType<NFHarmableUnit>().First();
    }

    static string CastleWithRider(int part, int rider, int row = 1, int column = 7)
    {
        // The carrier is written last, behind the floor, so the last entry of the layout is the
        // one that gets the rider.
        var layout = PlacedPart.ParseLayout(Castle($"{Floor} {part}@{column},{row}"))!;
        layout[^1] = layout[^1] with { Ext = rider, ExtSkin = GamePara.GetCastlePartsDefaultSkinByCastleId(rider) };
        return PlacedPart.ToJson(layout);
    }

    /// <summary>
    /// The right side gets no castle of its own here; tests that need one call Start themselves.
    /// </summary>
    void Open(string parts) => Start(new Duelist(100005, Castle: Castle($"{Floor} {parts}")), new(100009));
}
