/*
 * Turns ordering by kind and tags on or off in NFA_GetUnitList.
 */
namespace Keepfall.Game;

public enum TypeOrderUse { 不使用类型排序, 使用类型排序 }
