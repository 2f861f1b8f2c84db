namespace Keepfall.Game;

/// <summary>The kinds of units by which searches order what they find.</summary>
public enum TypeOrderType { 无, 召唤物, 城堡组件, 英雄, 箭矢, 范围物体, Buff }
