/*
 * Compares the rows of the card tables with one another and looks up their pictures, figures and
 * templates among the assets, collecting what is missing or doubled. Check reads the tables
 * through Rows, narrows some to the rows that count, and hands them to Compare, or straight to
 * Distinct where a single value matters. The local functions add to one shared list, so the order
 * of the calls is the order of the messages. Assets must already hold the built bundles when Check
 * runs.
 */
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Checks that every skill, passive, castle part and hero has a picture, a name and a description that no other of its kind has. Runs when all
/// bundles are built.
/// </summary>
public static class CardFaces
{
    public static List<ContentError> Check(string contentDir)
    {
        List<ContentError> errors = [];
        if (!Directory.Exists(Path.Combine(contentDir, "tables")) || !Directory.Exists(Path.Combine(contentDir, "imageatlas"))) return errors;

        var heroes = Rows("heroes/roletemplate");
        var (parts, skins) = (Rows("castle/castle_parts").Where(part => part.Text("hidden") == "0"), Rows("heroes/roleskin"));
        Compare(Rows("skills/skilltemp").Where(skill => skill.Text("is_hide") == "0"), "skill", "icon", "describe");
        // IntersectBy yields a buff once however many heroes name it, so a passive shared by two
        // heroes isn't taken for a duplicate of itself.
        Compare(Rows("battle/nfbuff").IntersectBy(heroes.Select(hero => hero.Text("passivebuff")), buff => buff.Text("id")), "skill", "icon", "info");
        Compare(Rows("items/item_conf").IntersectBy(parts.Select(part => part.Text("id")), item => item.Text("id")), "toolicon", "icon", "describe");
        Compare(skins, "playerhead", "look", "dialogue");
        Distinct(skins, "figure in uiheroskeleton", skin => Assets.Find("uiheroskeleton", "uiheroskeleton", skin.Text("id")));
        Distinct(skins, "picture ID_skin in imageatlas/herolist", skin => Assets.Find("imageatlas", "herolist", skin.Text("id") + "_skin"));
        Distinct(skins, "template in fightroles by its prefabid", skin => Assets.Find("fightroles", "fightroles", skin.Text("prefabid")));
        Distinct(heroes, "name", hero => hero.Text("name"));
        Distinct(heroes, "location", hero => hero.Text("location"));
        // These icons must exist but are not compared, so several rows may show the same one.
        foreach (var number in Rows("skills/skilluiinfo").Concat(Rows("castle/castleuiinfo")))
            if (Assets.Find("imageatlas", "global", number.Text("icon")) is null)
                errors.Add(number.Error($"names the icon {number.Text("icon")}, which isn't in imageatlas/global"));
        return errors;

        List<CheckedRow> Rows(string table) => CheckedRow.Of(contentDir, table);

        void Compare(IEnumerable<CheckedRow> rows, string atlas, string picture, string description)
        {
            Distinct(rows, "name", row => row.Text("name"));
            Distinct(rows, description, row => row.Text(description));
            Distinct(rows, $"picture in imageatlas/{atlas}", row => PlaceOf(Assets.Find("imageatlas", atlas, row.Text(picture)) as Sprite));
        }

        // The place on the texture counts, not the sprite's name: two names that both lead to (64,
        // 0) on one texture are one picture. Null lets Distinct report the picture as missing.
        static object? PlaceOf(Sprite? sprite) => sprite is null ? null : (sprite.Texture, sprite.X, sprite.Y);

        void Distinct(IEnumerable<CheckedRow> rows, string what, Func<CheckedRow, object?> valueOf)
        {
            // The first row with a value owns it. Of three rows with one name, the second and the
            // third are reported, both against the first.
            Dictionary<object, CheckedRow> owners = [];
            foreach (var row in rows)
            {
                if (valueOf(row) is not { } value || value is "") errors.Add(row.Error($"has no {what}"));
                else if (!owners.TryAdd(value, row)) errors.Add(row.Error($"has the same {what} as {owners[value].Text("id")}"));
            }
        }
    }
}
