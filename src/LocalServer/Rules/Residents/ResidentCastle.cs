namespace Keepfall.LocalServer;

/// <summary>A castle of "npc_castle" for the resident's tier, with about half of its machines swapped for others of the same shape.</summary>
static class ResidentCastle
{
    public static CastleLayout Build(Resident resident, SplitMix64 dice)
    {
        var rules = Castles.RulesAt(resident.CastleLevel);
        var plan = dice.Pick(Tables.Get("npc_castle").Where(row => row.Int("tier") == resident.Tier))!;
        var parts = PlacedPart.ParseLayout(plan.Text("layout"))!;
        // Roofs and battlements have the shape of machines too, but don't act.
        var machines = resident.Pool(CardKind.Part).Where(card => Acts(card.Row)).ToArray();
        for (var i = 0; i < parts.Count; i++)
        {
            var old = parts[i];
            var row = Tables.Get("castle_parts")[old.Id];
            if (!Acts(row) || dice.Next(2) == 0 || dice.Pick(machines.Where(card => card.Id != old.Id && SameShape(card.Row, row))) is not { } other) continue;
            parts[i] = old with { Id = other.Id, Skin = other.Row.Int("init_skin") };
            if (!rules.IsLegal(parts)) parts[i] = old;
        }
        return new(PlacedPart.ToJson(parts), Castles.FirstPedestal);
    }

    /// <summary>Whether it is more than a wall or a roof.</summary>
    public static bool Acts(Row part) => part.Int("fighttype") != 0;

    static bool SameShape(Row a, Row b) => a.Text("cells") == b.Text("cells") && a.Int("type") == b.Int("type");
}
