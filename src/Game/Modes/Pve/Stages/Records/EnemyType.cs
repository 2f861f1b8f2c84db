/*
 * Lists the enemies that a stage can choose, each tied by its attribute to a template and the id
 * of a row. EnemyTypeAttribute.Of finds that attribute by the member's name, so each member must
 * have one.
 */
namespace Keepfall.Game;

/// <summary>
/// The numbers follow from the order, so a member put in between shifts those after it.
/// </summary>
public enum EnemyType
{
    [EnemyType("NULL", "NULL")] 无,
    [EnemyType("Servant45000", "YP_45000")] 瘦海盗,
    [EnemyType("Servant45010", "YP_45010")] 胖海盗,
    [EnemyType("Servant45020", "YP_45020")] 冰原狼,
    [EnemyType("Servant45030", "YP_45030")] 冰灵,
    [EnemyType("Servant45050", "YP_45050")] 冰雪精灵,
    [EnemyType("Servant45040", "YP_45040")] 冰川巨人,
    [EnemyType("Servant45060", "YP_45060")] 虫人卫士,
    [EnemyType("Servant45070", "YP_45070")] 虫族女王,
    [EnemyType("Servant45080", "YP_45080")] 冰狼,
    [EnemyType("Servant45091", "YP_45091")] 飞龙,
    [EnemyType("Servant45060", "YP_45100")] 空战怪物1,
    [EnemyType("Servant45060", "YP_45101")] 空战怪物2,
    [EnemyType("Servant45060", "YP_45102")] 空战怪物3,
    [EnemyType("Servant45110", "YP_45110")] 魂火,
    [EnemyType("Servant45120", "YP_45120")] 幽魂火魔,
}
