/*
 * Goes through the list of known references, indexes the target table by its key column, and looks
 * up every id that the listed columns hold. The rule is driven by that list alone: a new column
 * with ids needs only its name added to an entry, as table.column. Tables with many references
 * have several entries, which keeps the lines short and makes no difference to the check.
 */
namespace Keepfall.ContentBuilder;

/// <summary>Columns with ids name existing rows.</summary>
public sealed class References : ITableRule
{
    /// <summary>A table with its key column, and the columns that name its rows by one or several ids.</summary>
    static readonly (string Table, string Key, string Columns)[] known =
    [
        ("units", "id", "castle_parts.fightid roletemplate.passivebuff doublecooperationpve_boss_conf.bossid"),
        ("skilltemp", "id", "nfarrow.depend nfbuff.depend nfrangeitem.depend nfservant.depend nfstage.depend"),
        ("skilltemp", "id", "roletemplate.attackskill roletemplate.bigskill roletemplate.originalskills npc_formation.skills"),
        ("skilltemp", "id", "skilluiinfo.skillid skillcombos.skills zhanghao_level.unlockskill duanweiunlock.skillids tutorial_conf.selffissionskills"),
        ("skilltype", "skilltypeid", "roletemplate.skilltype"),
        ("skillcombos", "id", "skillcombos.child"),
        ("roletemplate", "id", "skilltemp.roleid roleskin.roleid face_conf.roleid npc_formation.roleid tutorial_conf.roleid"),
        ("roletemplate", "id", "challenge_conf.role_id enemy_hero_id.enemy_hero_id"),
        ("roleskin", "id", "npc_formation.skin tutorial_conf.selfroleskin enemy_hero_id.enemy_hero_skin"),
        ("castle_parts", "id", "nfarrow.dependcastle nfbuff.dependcastle nfrangeitem.dependcastle nfservant.dependcastle nfstage.dependcastle"),
        ("castle_parts", "id", "castleuiinfo.partsid duanweiunlock.castlecom castlecore_conf.maincastle castlecore_conf.unlock_part castle_parts_skin.part_id"),
        ("item_conf", "id", "obtain.aim_id shop_conf.item box_config.id head.id head_box.id title.id roletemplate.id castle_under_skin.item_id roleskin.id"),
        ("item_conf", "id", "castlecore_prize.box1 castlecore_prize.box2 castlecore_prize.box3"),
        ("shop_libao", "id", "roleskin.shop_libao_id"),
        ("system_unlock", "id", "task_main.aim"),
        ("castlecore_conf", "id", "castlecore_conf.lastid"),
        ("pve_tiaojian", "id", "pve_guanka_conf.end_task"),
        ("enemy_castle", "id", "pve_guanka_conf.enemy_castle_id"),
        ("enemy_hero_id", "id", "pve_guanka_conf.enemy_hero_id"),
        ("pve_fly_trail", "id", "pve_monster_nefsrvent.fly_trail"),
        ("pve_attack_level", "id", "pve_monster_nefsrvent.attack_role"),
        ("pve_monster_nefsrvent", "id", "pve_monster_nefsrvent.zhaohuan_id"),
        ("pve_buff", "id", "pve_fushu_item.buff_id"),
        ("tutorial_ai", "id", "tutorial_conf.otherroleai"),
        ("tutorialtasktemp", "id", "tutorial_conf.tasks"),
        ("tutorial_conf", "id", "challenge_conf.levels"),
        ("challenge_levels", "id", "challenge_conf.levels"),
        ("challenge_levels", "id", "challenge_novice.id"),
        ("doublecooperationpve_boss_skill", "set_id", "doublecooperationpve_boss_conf.skills"),
        ("bigmap_plan", "id", "bigmap_goods.id"),
        ("bigmap_event_description", "id", "bigmap_event.recordId"),
    ];

    public void Check(TableSet tables)
    {
        // Entries are independent, so a column that occurs in two of them must satisfy both: an id
        // in challenge_conf.levels needs a row in tutorial_conf and one in challenge_levels. In
        // the same way the id of a row can itself be a reference, as roletemplate.id is to
        // item_conf, so a hero needs an item with its id.
        foreach (var (table, key, columns) in known)
        {
            // The key isn't id everywhere: skilltype is indexed by skilltypeid, and
            // doublecooperationpve_boss_skill by set_id.
            var rows = tables.By(table, key);
            // Names must be separated by exactly one space. A second space would give an empty
            // name without a dot, and cutting that one throws.
            foreach (var name in columns.Split(' '))
            {
                // castle_parts.fightid is cut into the table castle_parts and the column fightid.
                var column = name[(name.IndexOf('.') + 1)..];
                // Every missing id gets an error of its own, on the row that names it and not in
                // the target table. For units the message points to battle/ instead of a table.
                foreach (var row in tables[name[..name.IndexOf('.')]])
                    foreach (var id in row.Ids(column))
                        if (!rows.ContainsKey(id)) row.Error($"{column} names {id}, which isn't in {(table == "units" ? "the tables of battle/" : table)}");
            }
        }
    }
}
