<?xml version="1.0" encoding="utf-8"?>
<tileset name="EventObjects" tilewidth="64" tileheight="64" tilecount="32" columns="8">
  <image source="../tiled/EventObjects.png" trans="a4d65b" width="512" height="256" />
  <tile id="0"><properties><property name="prefab" value="Event_Dot_1" /></properties></tile>
  <tile id="1"><properties><property name="prefab" value="Event_Dot_2" /></properties></tile>
  <tile id="2"><properties><property name="prefab" value="Event_Dot_3" /></properties></tile>
  <tile id="3"><properties><property name="prefab" value="Event_Dot_4" /></properties></tile>
  <tile id="4"><properties><property name="prefab" value="Event_Dot_5" /></properties></tile>
  <tile id="5"><properties><property name="prefab" value="Event_Dot_6" /></properties></tile>
  <tile id="6"><properties><property name="prefab" value="Dragon_Paper_0" /></properties></tile>
  <tile id="8"><properties><property name="prefab" value="Event_Reed_1" /></properties></tile>
  <tile id="9"><properties><property name="prefab" value="Event_Reed_2" /></properties></tile>
  <tile id="10"><properties><property name="prefab" value="Event_Reed_3" /></properties></tile>
  <tile id="11"><properties><property name="prefab" value="Event_Reed_4" /></properties></tile>
  <tile id="12"><properties><property name="prefab" value="Event_Pepper_1" /></properties></tile>
  <tile id="13"><properties><property name="prefab" value="Event_Pepper_2" /></properties></tile>
  <tile id="14"><properties><property name="prefab" value="Event_Pepper_3" /></properties></tile>
  <tile id="16"><properties><property name="prefab" value="Event_Hanky_1" /></properties></tile>
  <tile id="17"><properties><property name="prefab" value="Event_Hanky_2" /></properties></tile>
  <tile id="18"><properties><property name="prefab" value="Event_Hanky_3" /></properties></tile>
  <tile id="19"><properties><property name="prefab" value="Event_Hanky_4" /></properties></tile>
  <tile id="20"><properties><property name="prefab" value="Event_Hanky_5" /></properties></tile>
</tileset>
