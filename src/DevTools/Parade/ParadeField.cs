using System.Numerics;

namespace Keepfall.Game;

/// <summary>A test fight with something of every kind to act on: two wounded heroes, damaged walls, a castle weapon and two servants a side.</summary>
public sealed class ParadeField
{
    /// <summary>The card that both heroes play in every scene.</summary>
    public const int SparringSkill = 20010;

    const string Walker = "YP_DummyWalker", Flyer = "YP_DummyFlyer";
    const int EnemyHero = 100008, Brick = 7000, Weapon = 7010;

    /// <summary>Multiplies the heroes' health, so that they last through the scene without awakening.</summary>
    const float Stamina = 5;

    /// <summary>The column that the heroes stand in, and the first row above the floor.</summary>
    const int HeroColumn = 4, FloorRow = CastleRules.BaseRows;

    readonly ParadeAct act;
    int nextUnitId = -99000;

    ParadeField(NFFight fight, ParadeAct act)
    {
        this.act = act;
        Fight = fight;
        Ledger = new(Own.team!.Forward!.Value.X);
    }

    public NFFight Fight { get; }

    public ParadeLedger Ledger { get; }

    public NFRole Own => Fight.allRoles[0];

    public NFRole Enemy => Fight.allRoles[1];

    /// <summary>Starts the fight and lets everybody land.</summary>
    public static ParadeField Open(ParadeAct act)
    {
        var (id, kind) = (act.Entry.Id, act.Entry.Kind);
        var row = kind == ParadeEntry.Kinds.Skill ? GamePara.GetSkillConfig(id) : null;
        var card = row is not null && id != SparringSkill ? $",{id}" : "";
        // A free legend card works by being carried, so the control scene goes without it.
        var legend = act.IsControl && row.GetVal("cost", 0) == 0 ? 0 : id;
        var deck = row.GetVal("category", 0) == NFSkillInfo.Legend ? $"{legend},{SparringSkill}" : $"0,{SparringSkill}{card}";
        var castle = kind == ParadeEntry.Kinds.Part && !act.IsControl ? CastleWith(id) : Castle();
        var caster = new Duelist(HeroOf(act), deck, PlacedPart.ToJson(castle), HeroLevelOf(act)) { CardLevel = act.Level };
        var partner = new Duelist(EnemyHero, $"0,{SparringSkill}", PlacedPart.ToJson(Castle()), act.Level) { CardLevel = act.Level };
        var setup = act.FromRight ? Duelist.Setup(partner, caster, GamePara.FIGHT_TYPE_Test) : Duelist.Setup(caster, partner, GamePara.FIGHT_TYPE_Test);
        if (act.Mirrored) Duelist.SwapSides(setup);
        setup.units.AddRange([Walker, Flyer]);
        if (act.Entry.Unit is { } unit) setup.units.Add(unit);
        var field = new ParadeField(HeadlessFight.Start(setup, act.Seed, show: false), act);
        // Chance hits would differ from those of the control scene. A roll of exactly 0 beats a chance of 0.
        field.Fight.baseCritChance = -1e-4f;
        NFController.current!.canAutoAttack = false;
        field.Fill("own", field.Own);
        field.Fill("enemy", field.Enemy);
        World.RunFor(.6, HeadlessFight.Frame);
        return field;
    }

    public static int HeroOf(ParadeAct act) => act.Entry.Kind switch
    {
        ParadeEntry.Kinds.Hero => act.Entry.Id,
        ParadeEntry.Kinds.Skill when FightTest.OwnerOf(GamePara.GetSkillConfig(act.Entry.Id)) is not 0 and var owner => owner,
        _ => act.Caster,
    };

    /// <summary>The lower edge of a cell, in the world.</summary>
    public static Vector3 FootOf(LoadMap castle, int x, int y) =>
        castle.offsetTrans!.PointToWorld((castle.LocalCentreOf(x, y) + castle.LocalCentreOf(x, y - 1)) / 2).SetZ(0);

    public Vector2 PointOf(string aim) => ParadeAct.PointOf(aim) ?? (aim switch
    {
        ParadeAct.AtServant => FlyerPlace(Enemy).AddY(.9f),
        ParadeAct.AtWall => FootOf(CastleOf(Enemy), CastleRules.StandardColumns - 1, 1),
        ParadeAct.AtAlly => FootOf(CastleOf(Own), HeroColumn + 1, FloorRow + 2),
        ParadeAct.AtOwnServant => FootOf(CastleOf(Own), HeroColumn - 2, FloorRow + 1),
        _ => Enemy.heart!.Position,
    }).XY();

    /// <summary>The middle of the cell in which a part is shown, if it fits there.</summary>
    public Vector2 Front => FootOf(CastleOf(Own), CastleRules.StandardColumns - 1, FloorRow).XY() + new Vector2(0, .3f);

    /// <summary>An enemy servant falls on the front of the own castle, for traps and springs. It goes home before it stops a shot.</summary>
    public void DropIntruder()
    {
        const float Stay = 1.8f;
        var intruder = Spawn("intruder", Walker, Enemy, FootOf(CastleOf(Own), CastleRules.StandardColumns - 1, FloorRow + 6), health: 1);
        intruder?.Life.After(intruder, Stay, () => intruder.PlaceAt(WalkerPlace(Enemy)));
    }

    /// <summary>The part on show in the hero's castle; null in the control scene.</summary>
    public NFHarmableUnit? FindPart(NFRole owner)
    {
        if (act.IsControl) return null;
        var unitId = NFCastleItemConfig.GetConfig(act.Entry.Id)!.servantName;
        var forward = owner.team!.Forward!.Value.X;
        return owner.team.stages.Concat<NFHarmableUnit>(owner.team.servants).Where(unit => unit.templateId == unitId)
            .MaxBy(unit => forward * unit.Transform.Position.X + unit.Transform.Position.Y);
    }

    /// <summary>Shortens a machine's first wait, so that it acts before the scene destroys it.</summary>
    public void HurryPart(NFRole owner)
    {
        const float SecondsSaved = 8;
        if (FindPart(owner) is { } part && part.HasCollecter("加速发射")) part.SetP("加速发射", SecondsSaved);
    }

    /// <summary>Starts a servant or an area on the middle side, below the flyers.</summary>
    public NFUnitInfo? Enter(string templateId)
    {
        var kind = GamePara.nfservant.ContainsKey(templateId) ? NFUnitType.Servants : NFUnitType.Rangeitems;
        if (UnitMaker.Take(kind, templateId, "", new(Position: Vector3.Zero, Facing: Vector3.UnitX)) is not { } unit) return null;
        UnitMaker.Start(unit, UnitMaker.RowOf(kind, templateId), Fight.mainClientId, nextUnitId++, Fight.teamM, null, CreateUnitParam.Create(1, 1, -1, 1, ""));
        return unit.GetInfo();
    }

    /// <summary>A floor in front of the base, and a tower with a weapon at the back.</summary>
    public static List<PlacedPart> Castle() =>
    [
        .. from x in Enumerable.Range(CastleRules.BaseColumns, CastleRules.StandardColumns - CastleRules.BaseColumns)
           from y in Enumerable.Range(0, FloorRow)
           select Part(Brick, x, y),
        Part(Brick, 0, FloorRow), Part(Brick, 0, FloorRow + 1), Part(Weapon, 0, FloorRow + 2),
    ];

    /// <summary>
    /// Puts a part as far in front as it may stand: on the floor, on a wall or on the weapon. One that supports only what it reaches is put beside the
    /// weapon.
    /// </summary>
    public static List<PlacedPart> CastleWith(int id)
    {
        var rules = CastleRules.Of(GamePara.castle_parts.Values);
        var castle = Castle();
        if (rules.Parts[id].Type == PartShape.PartType.Extension)
            return [.. castle[..^1], castle[^1] with { Ext = id, ExtSkin = GamePara.GetCastlePartsDefaultSkinByCastleId(id) }];
        var columns = Enumerable.Range(0, CastleRules.StandardColumns);
        var row = GamePara.GetNFConfig(NFAssetType.Unit, NFCastleItemConfig.GetConfig(id)!.servantName, canNull: true);
        var supportsNeighbours = row.GetVal("tags", "")!.Split(',').Contains("辅助插件") && row.GetVal("attackrange", 0f) > 1;
        if (!supportsNeighbours) columns = columns.Reverse();
        var places =
            from y in (int[])[FloorRow, 0, 1]
            from x in columns
            select (List<PlacedPart>)[.. castle, Part(id, x, y)];
        return places.FirstOrDefault(rules.IsLegal) ?? throw new QelException($"The castle part {id} fits nowhere in the parade's castle.");
    }

    /// <summary>The same castle with a second weapon in front, where it is hit.</summary>
    /// <param name="extension">What the weapon carries, or 0.</param>
    public static List<PlacedPart> CastleWithHost(int extension)
    {
        var rules = CastleRules.Of(GamePara.castle_parts.Values);
        var weapon = Part(Weapon, 0, FloorRow) with { Ext = extension, ExtSkin = extension > 0 ? GamePara.GetCastlePartsDefaultSkinByCastleId(extension) : 0 };
        return Enumerable.Range(0, CastleRules.StandardColumns).Reverse().Select(x => (List<PlacedPart>)[.. Castle(), weapon with { X = x }])
            .First(rules.IsLegal);
    }

    static PlacedPart Part(int id, int x, int y) => new(id, x, y, GamePara.GetCastlePartsDefaultSkinByCastleId(id));

    static LoadMap CastleOf(NFRole hero) => hero.team!.type == TeamType.Left ? NFMap.current!.loadL : NFMap.current!.loadR;

    static Vector3 WalkerPlace(NFRole hero) => FootOf(CastleOf(hero), HeroColumn - 2, FloorRow).AddY(.1f);

    /// <summary>In the open field, above the line between the heroes.</summary>
    static Vector3 FlyerPlace(NFRole hero) => FootOf(CastleOf(hero), CastleRules.StandardColumns - 1, FloorRow + 6) + 2 * hero.team!.Forward!.Value;

    void Fill(string side, NFRole hero)
    {
        var castle = CastleOf(hero);
        // Some parts only act on a hero beside them.
        var column = act.Entry.Kind == ParadeEntry.Kinds.Part && hero == (act.FromRight ? Enemy : Own) ? HeroColumn + 1 : HeroColumn;
        hero.PlaceAt(FootOf(castle, column, FloorRow).AddY(.1f));
        hero.ScaleHealth(Stamina);
        hero.hp *= .85f;
        hero.lockHPValue = 1;
        hero.debugAttack = true;
        Ledger.Watch($"{side} hero", hero);
        foreach (var part in castle.unitToStagePagesDic.Keys.Select(static record => record.unit).OfType<NFHarmableUnit>())
        {
            // The part that is shown isn't damaged or watched, only the walls and weapons that every scene has.
            var pages = castle.unitToStagePagesDic[part.GetInfo()!];
            if (act.Entry.Kind == ParadeEntry.Kinds.Part && !Castle().Exists(placed => pages.Contains(castle.PageAt(placed.X, placed.Y)!))) continue;
            part.hp *= .7f;
            Ledger.Watch($"{side} castle", part, closely: part.templateId == NFCastleItemConfig.GetConfig(Weapon)!.servantName);
        }
        Spawn($"{side} walker", Walker, hero, WalkerPlace(hero), health: .25f);
        Spawn($"{side} flyer", Flyer, hero, FlyerPlace(hero), health: .7f);
    }

    NFServant? Spawn(string name, string templateId, NFRole owner, Vector3 at, float health)
    {
        var servant = NFServantManager.current!.GetUnit2(templateId, pos: at, right: owner.team!.Forward);
        if (!NFFight.TryInit(servant, NFAssetType.Servants, templateId)) return null;
        servant.MyStart(Fight.mainClientId, nextUnitId++, owner.team, owner.GetInfo(), CreateUnitParam.Create(1, owner.lv, -1, 1, ""));
        servant.trans?.SetType(NFTransformType.Sender);
        servant.trans?.SetUseGravity(templateId == Walker);
        if (templateId == Walker) servant.trans?.SetControlForceY(0);
        servant.hp *= health;
        // For the cards of the castle challenge.
        var road = templateId == Walker ? CastleCoreController.RoadType.下路 : CastleCoreController.RoadType.中路;
        Fight.Object.GetOrAdd<CastleCoreController>().AddUnitToRoad(servant, road);
        Ledger.Watch(name, servant);
        return servant;
    }

    /// <summary>A hero on show has at least the level from which heroes awaken.</summary>
    static int HeroLevelOf(ParadeAct act) => act.Entry.Kind == ParadeEntry.Kinds.Hero ? Math.Max(act.Level, 3) : act.Level;
}
