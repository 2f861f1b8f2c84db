namespace Keepfall.Game;

/// <summary>The kinds of units that search results can be sorted by.</summary>
public enum TypeOrderType { 无, 召唤物, 城堡组件, 英雄, 箭矢, 范围物体, Buff }
