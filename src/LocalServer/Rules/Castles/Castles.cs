namespace Keepfall.LocalServer;

/// <summary>A player's castle: its level, which every part shares, the unlocked parts and the layouts.</summary>
[SavedAs("castles")]
public sealed class Castles : PlayerRecord
{
    public const int FirstPedestal = 179000;

    const int LayoutCount = 6, VeteranLevel = 10;

    static readonly int[] startingParts = [7000, 7002, 7007, 7013];
    static readonly Lazy<CastleRules> rules = new(() => CastleRules.Of(Tables.Get("castle_parts").Select(row => row.Cells)));

    public int Level { get; private set; } = 1;

    /// <summary>Each unlocked part, with the skin that the editor gives it.</summary>
    public Dictionary<int, int> PartSkins { get; } = [];

    public CastleLayout[] Layouts { get; private set; } = [];

    /// <summary>The tournament has one layout.</summary>
    public CastleLayout[] TournamentLayouts { get; private set; } = [];

    /// <summary>Counted from 1.</summary>
    public int InUse { get; private set; } = 1;

    public CastleLayout Played => Layouts[InUse - 1];

    static CastleRules TournamentRules =>
        RulesAt(Tables.Parameters.Int("jbs_castle_level")) with { MaxCost = Tables.Parameters.Int("jbs_castle_max_cost") };

    public static CastleRules RulesAt(int level) => rules.Value.AtLevel(level, Tables.Get("castle_level").Select(row => row.Cells));

    public bool HasPart(int part) => PartSkins.ContainsKey(part);

    public void UnlockPart(int part)
    {
        var card = Card.Get(CardKind.Part, part);
        Refuse.If(HasPart(part), "组件已经解锁");
        Player.Inventory.Pay(card.Fragment, card.Row.Int("unlock_num"));
        AddPart(card);
        Player.Get<Tasks>().Count(TaskEvent.Card);
        Player.Get<Tasks>().Count(TaskEvent.Parts);
    }

    public void SetPartSkin(int part, int skin)
    {
        RequirePart(part, skin);
        PartSkins[part] = skin;
    }

    public void LevelUp()
    {
        var next = Tables.Get("castle_level").Find("level", Level + 1) ?? throw new RefusedException("战塔已经满级");
        Player.Inventory.Pay(next.Prizes("type_goods"));
        Level++;
        Player.Get<Tasks>().Count(TaskEvent.CastleLevel);
    }

    public void Use(int number)
    {
        InUse = IndexOf(number, Layouts) + 1;
        NoteCastle();
    }

    public void Save(int number, bool inTournament, string text)
    {
        var parts = PlacedPart.ParseLayout(text) ?? throw new RefusedException("战塔数据不对");
        var limits = inTournament ? TournamentRules : RulesAt(Level);
        foreach (var part in parts)
        {
            RequirePart(part.Id, part.Skin == 0 ? null : part.Skin);
            if (part.HasExt) RequirePart(part.Ext, part.ExtSkin == 0 ? null : part.ExtSkin);
            Refuse.If(Tables.Get("castle_parts")[part.Id].Int("classtype") == (int)CastleClassType.PVE, "这个组件只能在战塔大作战里使用");
        }
        if (limits.Check(parts) is [var fault, ..]) throw new RefusedException(Reason(fault));
        Change(number, inTournament, layout => layout with { Parts = PlacedPart.ToJson(parts) });
        NoteCastle();
    }

    /// <summary>A layout from before a change of the limits may cost too much.</summary>
    public void CheckForTournament() =>
        Refuse.If(TournamentRules.Cost(PlacedPart.ParseLayout(TournamentLayouts[0].Parts)!) > TournamentRules.MaxCost, "战塔超出了材料上限");

    public void SetPedestal(int number, bool inTournament, int skin)
    {
        Refuse.Unless(Player.Inventory.Held(PrizeType.castle_skin).Contains(skin), "还没有这款基座");
        Change(number, inTournament, layout => layout with { Pedestal = skin });
    }

    /// <summary>The player has changed a layout: all of them begin alike.</summary>
    public bool HasBuilt => Layouts.Distinct().Count() > 1;

    protected override void Check() => Require(InUse > 0 && InUse <= Layouts.Length);

    protected override void Begin()
    {
        if (Player.IsVeteran) Level = VeteranLevel;
        foreach (var card in Card.All(CardKind.Part).Where(card => Player.IsVeteran || startingParts.Contains(card.Id))) AddPart(card);
        var first = LayoutOf(Tables.Parameters.Text("guide_castle"));
        Layouts = [.. Enumerable.Repeat(first, LayoutCount)];
        TournamentLayouts = [first];
        if (Player.IsVeteran) Layouts[0] = LayoutOf(Tables.Get("npc_castle").Last().Text("layout"));

        static CastleLayout LayoutOf(string text) => new(PlacedPart.ToJson(PlacedPart.ParseLayout(text)!), FirstPedestal);
    }

    static int IndexOf(int number, CastleLayout[] layouts) => number >= 1 && number <= layouts.Length ? number - 1 : throw new RefusedException("没有这套战塔");

    static string Reason(CastleFault fault) => fault.Broken switch
    {
        CastleFault.Rule.TooExpensive => "战塔超出了材料上限",
        CastleFault.Rule.SecondLegend => "传说组件只能放一个",
        _ => "有组件放在了不能放的位置",
    };

    void Change(int number, bool inTournament, Func<CastleLayout, CastleLayout> change)
    {
        var layouts = inTournament ? TournamentLayouts : Layouts;
        var index = IndexOf(number, layouts);
        layouts[index] = change(layouts[index]);
    }

    void NoteCastle()
    {
        Player.Get<Tasks>().Count(TaskEvent.Castle);
        Player.Get<Tasks>().Count(TaskEvent.Machine);
    }

    void AddPart(Card card) => Player.Inventory.Grant(PartSkins[card.Id] = card.Row.Int("init_skin"), 1);

    void RequirePart(int part, int? skin)
    {
        Refuse.Unless(HasPart(part), "组件还没有解锁");
        if (skin is not { } id) return;
        Refuse.Unless(Tables.Get("castle_parts_skin").Find("item_id", id)?.Int("part_id") == part && Player.Inventory.Count(id) > 0, "还没有这款皮肤");
    }
}
