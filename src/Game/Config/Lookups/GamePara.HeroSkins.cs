using System.Collections;

namespace Keepfall.Game;

public static partial class GamePara
{
    public static Hashtable? GetSkinTemplate(int id) => roleSkins.GetValueOrDefault(id);

    /// <summary>All skins of a hero.</summary>
    public static List<Hashtable> GetHeroSkinConfig(int heroId) => roleSkins.Values.With("roleid", heroId).ToList();

    /// <summary>The skins that lists show: despite its name, "hide" is 1 for those.</summary>
    public static List<Hashtable> GetHeroSkinConfig() => roleSkins.Values.With("hide", 1).ToList();

    /// <summary>A hero's default skin.</summary>
    public static Hashtable? GetHeroDefualtSkin(int heroId) => roleSkins.Values.With("roleid", heroId).With("defaultskin", 1).FirstOrDefault();

    public static int GetRoleDefultSkinId(int roleId) => (GetHeroDefualtSkin(roleId) ?? Missing("没有数据" + roleId)).GetVal("id", 0);

    /// <summary>Filters out default and hidden skins, and sorts the others by falling quality.</summary>
    public static List<int> WipeOffDefaultSkin(List<int> skin_ids) =>
        skin_ids.Count == 0 ? skin_ids : Ids(skin_ids.Select(GetSkinTemplate).OfType<Hashtable>().Where(IsExtra).OrderByDescending(Quality));

    /// <summary>All skins except default and hidden ones, by rising quality.</summary>
    public static List<int> WipeOffDefaultSkinAll() => Ids(roleSkins.Values.Where(IsExtra).OrderBy(Quality));

    static bool IsExtra(Hashtable skin) => skin.GetVal("defaultskin", 0) != 1 && skin.GetVal("hide", 0) != 0;

    static int Quality(Hashtable? row) => row.GetVal("quality", 0);

    static List<int> Ids(IEnumerable<Hashtable> rows) => rows.Select(row => row.GetVal("id", 0)).ToList();
}
